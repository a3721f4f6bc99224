using static Tavrel.Content.Hazards.HazardParts;

namespace Tavrel.Content.Gathering;

/// <summary>Walls that a parked car opens for good.</summary>
internal static class Shortcuts
{
    private const float Length = 4, Height = 2.6f, Area = 2.6f;

    private static readonly Model panel = new(() =>
    {
        var kit = new MeshKit(2128);
        for (int row = 0; row < 7; row++)
            for (int i = 0; i < 3; i++)
                kit.Paint(Paints.Brick, 0.12f).Cuboid((i - 1) * 0.45f + row % 2 * 0.1f - 0.05f, row * Height / 7, 0, 0.42f, Height / 7 - 0.03f, 0.3f);
        return kit.Paint(Paints.Stone).Cuboid(0, 0, 0, 1.25f, Height - 0.05f, 0.22f);
    }, tall: true, loose: true);

    private static readonly StateMachine falling = new()
    {
        States = [new("Stands", null), new("Wall", Move(0.9f, Fall))], Transitions = [new("Stands", "Wall", "Wall", 0)], Triggers = ["Wall"],
    };

    /// <summary>A wall four metres long across a passage, and a car in front of it that blows up when the hero comes close.</summary>
    /// <param name="turn">The way the wall faces, where the car is.</param>
    /// <param name="uniqueName">The place remembers it under this.</param>
    public static ShortCut_TaunCity Shortcut(this Site site, Vector2 at, float turn, string uniqueName)
    {
        var wall = site.Point("Wall", at, turn);
        for (int i = 0; i < 3; i++) new SceneObject("Panel", wall) { LocalPosition = new((i - 1) * Length / 3, 0, 0) }.Add<Prop>(prop =>
            prop.Model = panel);
        wall.Add<Collider>(solid => { solid.Size = new(Length, Height, 0.4f); solid.Centre = new(0, Height / 2, 0); });
        wall.Add<NavGate>();
        wall.Add<Animator>(animator => animator.Controller = falling);

        // Its nose is to the wall, at one side, so that there is room to pass the wreck.
        var ahead = Vector3.Transform(new Vector3(-1.05f, 0, 2.6f), Euler.Of(turn));
        var place = at + new Vector2(ahead.X, ahead.Z);
        site.Take(place.X, place.Y, 2.6f);
        var spot = new SceneObject(uniqueName, site.Ground) { LocalPosition = new(place.X, 0, place.Y), LocalRotation = Euler.Of(turn + 175) };
        var look = Explosives.Car(spot);
        var burnt = new SceneObject("Wrecked", spot).Off();
        foreach (var part in look.ObjectsExploded)
        {
            part!.SetParent(burnt);
            part.SetActive(true);
        }
        look.marker?.Destroy();

        var controller = site.Ground.GetInChildren<ShortCutController_TaunCity>() ?? new SceneObject("Shortcut", site.Ground)
            .Add<ShortCutController_TaunCity>();
        controller.ShortCutInfo = [.. controller.ShortCutInfo, new(look.ObjectsNormal[0]!, burnt, look.markerAOE!, look.exlodeParticle!, wall)];
        spot.WithRoundVolume(Area + 1.2f);
        spot.Sounds("explosion", always: false).Far = 40;
        spot.Add<LocationSavingObject>(saving => saving.UniqueName = uniqueName);
        spot.Add<SaverLoaderShortCut>();
        return spot.Add<ShortCut_TaunCity>(way => way.ShortCutID = controller.ShortCutInfo.Length - 1);
    }

    /// <summary>Panel by panel, away from the car, until they lie flat.</summary>
    private static void Fall(SceneObject wall, float share)
    {
        for (int i = 0; i < wall.Children.Count; i++)
        {
            float part = Math.Clamp(share * 1.4f - i % 2 * 0.3f, 0, 1);
            wall.Children[i].LocalAngles = new(-88 * part * part, (i * 23 - 20) * part, (i - 1) * 3 * part);
            wall.Children[i].LocalPosition = wall.Children[i].LocalPosition with { Y = -0.09f * part };
        }
        if (share > 0.5f) wall.Need<Collider>().Enabled = false;
    }
}
