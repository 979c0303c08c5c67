// Who walks where: the codes of walks, the frames they take, and the places in which they end.
namespace Tollmire.Content.Scripts;

sealed partial class SceneWriter
{
    public const string Turns = "RULD";
    const int Cell = 64, Pace = 8;

    /// <summary>The mark of the exits stands still: a walk can only be ended while somebody moves.</summary>
    const string StandStill = "%m2(W0)%";

    /// <summary>The groups of a walk's code, and the frames it takes.</summary>
    (List<string> Groups, int Frames) Walk(Move move)
    {
        int speed = move.Speed ?? Pace, frames = 0;
        Standing? place = view.At[move.Who];
        var groups = new List<string>();
        void Go(string step) => groups.Add(groups.Count == 0 ? $"({step},S{speed})" : $"({step})");
        foreach (Step step in move.Steps)
            switch (step)
            {
                case StepBy by:
                    if (place is { } from)
                    {
                        var (dx, dy) = Place.Step(by.Facing);
                        place = new Standing(from.X + dx * by.Cells, from.Y + dy * by.Cells, by.Facing);
                        Go(dx != 0 ? $"X{place.Value.X}" : $"Y{place.Value.Y}");
                    }
                    else if (skippable) throw move.Where.Fault($"where does {move.Who} stand? First write: {move.Who} stands at x,y");
                    else Go($"{Turns[by.Facing]}{by.Cells}");
                    frames += Cell * by.Cells / speed + 2;
                    break;
                case StepTo to:
                    Go($"X{to.X}");
                    Go($"Y{to.Y}");
                    int? facing = null;
                    if (place is { } start)
                    {
                        int dx = to.X - start.X, dy = to.Y - start.Y;
                        frames += Cell * (Math.Abs(dx) + Math.Abs(dy)) / speed + 4;
                        facing = dy != 0 ? dy > 0 ? Place.Down : Place.Up : dx != 0 ? dx > 0 ? Place.Right : Place.Left : start.Facing;
                    }
                    else frames += 204;
                    place = new Standing(to.X, to.Y, facing);
                    break;
                case StandAt at:
                    place = new Standing(at.X, at.Y, at.Facing ?? place?.Facing);
                    groups.Add($"({At(place.Value)})");
                    break;
                case Face face:
                    int side = face.Facing ?? Toward(move, face.Whom, place);
                    place = place is { } here ? here with { Facing = side } : null;
                    groups.Add($"({Turns[side]})");
                    break;
                case Hop hop:
                    groups.Add($"(P1{hop.Times})");
                    frames += 5 * hop.Times;
                    break;
                case Rise rise:
                    groups.Add($"(za{rise.Pixels},zs1)");
                    frames += rise.Pixels;
                    break;
                case Shake shake:
                    groups.Add($"(PR{shake.Times})");
                    frames += 2 * shake.Times;
                    break;
                case Opacity opacity:
                    groups.Add($"(AL{opacity.Percent},AS15)");
                    frames += 16;
                    break;
            }
        view.At[move.Who] = place;
        return (groups, frames);
    }

    /// <summary>At a place at once.</summary>
    static string At(Standing place) => $"X{place.X},Y{place.Y},J" + (place.Facing is { } facing ? $",{Turns[facing]}" : "");

    int Toward(Move move, string whom, Standing? place)
    {
        if (place is { } here && view.At[whom] is { } there) return Place.Towards(there.X - here.X, there.Y - here.Y);
        throw move.Where.Fault($"the script can't know where {(place == null ? move.Who : whom)} stands by now; write left, right, up or down");
    }

    /// <summary>
    /// People who walk to and fro for ever. Their places are counted out, because the game moves everybody who is off
    /// the screen when it reads a step like R4.
    /// </summary>
    public void Rounds(int number)
    {
        Mark(number);
        foreach (Thing thing in script.Stage.Things.Values.Where(thing => thing.Placed.Walks.Count > 0))
        {
            var (x, y) = (thing.X, thing.Y);
            var steps = new List<string>();
            foreach (string word in thing.Placed.Walks)
            {
                int way = Turns.IndexOf(word[0]);
                if (way >= 0)
                {
                    var (dx, dy) = Place.Step(way);
                    int cells = int.Parse(word.AsSpan(1));
                    (x, y) = (x + dx * cells, y + dy * cells);
                    steps.Add($"(X{x},Y{y},S4)");
                }
                else steps.Add($"({word})");
            }
            Code($"%m{thing.Slot}{string.Join('+', steps)}+L00%");
        }
        Finish();
    }

    /// <summary>Several walks at once. While others still walk, the hero has to be busy too: the player would be free.</summary>
    List<string> MovesOf(List<Move> moves)
    {
        var walks = moves.ConvertAll(move => (Slot: script.Stage.Slot(move.Who)!.Value, Move: move, Walk: Walk(move)));
        int longest = walks.Max(walk => walk.Walk.Frames);
        var all = new List<string>();
        foreach (var (slot, move, (groups, frames)) in walks)
        {
            if (slot == Stage.Hero && frames < longest) groups.Add($"(W{longest - frames + 8})");
            if (slot != Stage.Hero && script.Stage.Things[move.Who].Placed.Walks.Count > 0)
            {
                if (all.FirstOrDefault() != StandStill) all.Add(StandStill);
                all.Add($"%c(MCKL={slot})%");                       // no more rounds until one comes here again
            }
            all.Add($"%m{slot}{string.Join('+', groups)}{(slot == Stage.Hero ? "+A00" : "")}%");
        }
        return all;
    }

    void Full(Together together)
    {
        List<Move> moves = [.. together.Parts.OfType<Move>()];
        List<string> all = moves.Count > 0 ? MovesOf(moves) : [];
        foreach (Statement part in together.Parts)
            if (part is Sound sound) all.Add(sound.Code);
            else if (part is Thinks thinks) all.Add(CodeOf(thinks));
            else if (part is Wait wait) all.Add($"%E(17,{Script.Time(wait.Seconds)},0,0,0)%");
            else if (part is Camera { To: var (x, y) } camera) all.Add($"%m201(X{x},Y{y},S{camera.Speed})%");
        Slow(all);
    }

    /// <summary>Puts somebody where the walk ends, and ends the walk if it is under way.</summary>
    void Brief(Move move)
    {
        Walk(move);
        int slot = script.Stage.Slot(move.Who)!.Value;
        string steps = view.At[move.Who] is { } place ? At(place)
            : move.Steps.OfType<Face>().LastOrDefault()?.Facing is { } facing ? Turns[facing].ToString() : "W0";
        if (move.Steps.OfType<Opacity>().LastOrDefault() is { } opacity) steps += $",AL{opacity.Percent}";
        if (Moves(slot) || slot == Stage.Hero && Moves(Stage.Marker)) Turn();
        if (!Moves(Stage.Marker)) Code(StandStill, "%c(MCKL=0)%");  // the hero's own walk would stand still for ever
        if (slot != Stage.Hero) Code($"%c(MCKL={slot})%", $"%m{slot}({steps})%");
        else Code($"%m{slot}({steps})+A00%");
    }
}
