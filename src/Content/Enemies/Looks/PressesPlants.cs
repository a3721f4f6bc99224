using static Tavrel.Content.Models.Stock;

namespace Tavrel.Content.Enemies;

/// <summary>Whoever falls lies on what grows there, and nothing grows through the body.</summary>
internal sealed class PressesPlants : Component
{
    private const float SecondsToFall = 0.9f, Around = 0.55f, Pressed = 0.1f;

    private static readonly HashSet<Model> plants =
        [.. Flowers, .. Foxgloves, .. Heather, .. LongGrass, .. DryGrass, .. Ferns, .. Bracken, .. Bromeliads];

    protected override void Created() => Object.Need<BaseCharacterController>().OnDeath += _ => After(SecondsToFall, Press);

    private void Press()
    {
        var body = Object.Need<Creature>();
        foreach (var plant in World.FindAll<Prop>())
            if (plant.Model is { } kind && plants.Contains(kind) && body.GapTo(plant.Position) < Around)
                plant.Object.LocalScale = plant.Object.LocalScale with { Y = Pressed };
    }
}
