namespace Tollmire;

public sealed partial class GameLib
{
}
