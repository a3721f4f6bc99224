namespace Tavrel.Content.Models;

/// <summary>Covers the floor and the back walls of a room. Nothing is seen of what stands in it while this is switched on.</summary>
internal sealed class Darkness : Component
{
    private const float SecondsBetweenLooks = 0.25f;

    private readonly List<Prop> things = [], all = [];
    private readonly List<Creature> somebody = [];

    /// <summary>The middles of the cells.</summary>
    public List<Vector2> Cells = [];

    /// <summary>Lies over the dark, and isn't in it.</summary>
    public SceneObject? Roof;

    protected override void SwitchedOn() => StartRoutine(Hide());

    protected override void SwitchedOff()
    {
        foreach (var thing in things.Where(thing => thing != null)) thing.Fade = 0;
        foreach (var body in somebody.Where(body => body != null)) body.Fade = 0;
        things.Clear();
        somebody.Clear();
    }

    private IEnumerator<Wait> Hide()
    {
        yield return Wait.Frame; // by then the place is furnished
        while (Object.Get<OpenUntilHeIsClear>() is { IsKeptClear: true }) yield return Wait.Frame;
        while (true)
        {
            // Boxes come back from the place's record later, and some things are carried in or out.
            things.RemoveAll(thing => thing == null || ComesOut(thing));
            World.FindAll(all);
            foreach (var thing in all)
                if (thing.Fade < 1 && Holds(thing.Position) && !thing.Object.IsWithin(Object) && (Roof == null || !thing.Object.IsWithin(Roof)))
                {
                    thing.Fade = 1;
                    things.Add(thing);
                }
            foreach (var enemy in LocationSettings.Instance?.EnemyBaseControllers ?? [])
                if (enemy.Object.Get<Creature>() is { } body && Holds(enemy.Position) != somebody.Contains(body)) Turn(body);
            yield return Wait.Seconds(SecondsBetweenLooks);
        }
    }

    private bool ComesOut(Prop thing)
    {
        if (Holds(thing.Position)) return false;
        thing.Fade = 0;
        return true;
    }

    private void Turn(Creature body)
    {
        bool comesOut = somebody.Remove(body);
        if (!comesOut) somebody.Add(body);
        body.Fade = comesOut ? 0 : 1;
    }

    /// <summary>What stands on the edge of the dark belongs to the house.</summary>
    private bool Holds(Vector3 place)
    {
        const float Wall = 0.15f;
        return place.Y > 0.01f - House.Height && IsDark(place.X - Wall, place.Z - Wall) && IsDark(place.X + Wall, place.Z - Wall)
            && IsDark(place.X - Wall, place.Z + Wall) && IsDark(place.X + Wall, place.Z + Wall);
    }

    private bool IsDark(float x, float z)
    {
        foreach (var cell in Cells)
            if (MathF.Abs(x - cell.X) <= House.Cell / 2 + 0.01f && MathF.Abs(z - cell.Y) <= House.Cell / 2 + 0.01f) return true;
        return false;
    }
}
