namespace Tollmire;

/// <summary>What somebody thinks, as the picture in his balloon. Maps and scripts know them by these names.</summary>
public enum Thought
{
    Surprise = 1, Dots = 3, Question, Heart, Song, Anger, Drop, Idea, Asleep, Star,
    Money, Bell, Lamp, Tea, Crown, Sword, Key, Skull, Yes, No, Dizzy, New, Flower,
}
