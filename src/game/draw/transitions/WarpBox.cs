namespace Tollmire;

/// <summary>The box that closes around the hero and hides that he is moved. One that only closes holds no warp back.</summary>
public enum WarpBox : sbyte { None, Closing, Closed, Opening, OnlyCloses }
