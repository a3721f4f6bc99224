namespace Tavrel.Content.Models;

/// <summary>Covers the floor and the back walls of a room. Nothing is seen of what stands in it while this is switched on.</summary>
internal sealed class Darkness : Component
{
    private const float SecondsBetweenLooks = 0.25f;

    private readonly List<Prop> things = [];
    private readonly List<Creature> somebody = [];

    /// <summary>The middles of the cells.</summary>
    public List<Vector2> Cells = [];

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
        foreach (var thing in World.FindAll<Prop>())
            if (!thing.Object.IsWithin(Object) && Holds(thing.Position)) things.Add(thing);
        foreach (var thing in things) thing.Fade = 1;
        while (true)
        {
            foreach (var enemy in LocationSettings.Instance?.EnemyBaseControllers ?? [])
                if (enemy.Object.Get<Creature>() is { } body && Holds(enemy.Position) != somebody.Contains(body)) Turn(body);
            yield return Wait.Seconds(SecondsBetweenLooks);
        }
    }

    private void Turn(Creature body)
    {
        bool comesOut = somebody.Remove(body);
        if (!comesOut) somebody.Add(body);
        body.Fade = comesOut ? 0 : 1;
    }

    /// <summary>What stands on the edge of a cell belongs to the house.</summary>
    private bool Holds(Vector3 place)
    {
        const float Half = House.Cell / 2 - 0.15f;
        foreach (var cell in Cells)
            if (MathF.Abs(place.X - cell.X) < Half && MathF.Abs(place.Z - cell.Y) < Half && place.Y > 0.01f - House.Height) return true;
        return false;
    }
}
