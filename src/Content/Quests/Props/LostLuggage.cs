namespace Tavrel.Content.Quests;

/// <summary>A suitcase of the hero's flight that comes out of a tree, and lands beside him.</summary>
internal sealed class LostLuggage : Component
{
    private const float Gravity = 14;

    /// <summary>Towards the camera, where no tree hides it.</summary>
    private static readonly Vector3 beside = new(1.5f, 0, -1.2f);

    private (SceneObject Part, Vector3 Place)[] parts = [];
    private float height = 5, speed;

    public static void Falls(params ReadOnlySpan<ItemSet> items)
    {
        if (PlayerMainCharacterController.Instance is not { } hero || !NavQuery.Nearest(hero.Position + beside, 3, out var place)) return;
        var suitcase = Catalogue.Template(Containers.Suitcase)!.Copy(place, Euler.Of(160));
        suitcase.Need<LocationSavingObject>().AssingID();
        foreach (var set in items) suitcase.Need<BoxTrigger>().FillUpTo(set);
        suitcase.Add<LostLuggage>();
    }

    protected override void Created()
    {
        parts = [.. Object.GetAllInChildren<Prop>().Select(part => (part.Object, part.Object.LocalPosition))];
        Raise();
    }

    protected override void Frame()
    {
        speed += Gravity * GameTime.SceneryDelta;
        height = MathF.Max(0, height - speed * GameTime.SceneryDelta);
        Raise();
        if (height > 0) return;
        Acting.Sound("body-falls");
        Signs.Burst(Object, "Dust", ParticleStyle.Dust, 14, 0.1f).PlaysOnStart = true;
        Destroy();
    }

    private void Raise()
    {
        foreach (var (part, place) in parts) part.LocalPosition = place + Vector3.UnitY * height;
    }
}
