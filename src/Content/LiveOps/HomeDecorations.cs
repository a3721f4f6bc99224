/*
 * Gives the home scene a point named Pumpkin, hangs a lantern built from code under it, and hands
 * that lantern to the component on the point.
 */
namespace Tavrel.Content.LiveOps;

/// <summary>What stands by the post office's door on feast days.</summary>
[ContentModule]
internal static class HomeDecorations
{
    private static readonly Model pumpkin = new(() => new MeshKit().Paint(Paints.Ember, .08f).Blob(new(0, .3f, 0), new(.8f, .62f, .8f), .05f)
        .Shine(Paints.LampLight, .9f).Box(new(-.14f, .38f, -.37f), new(.1f, .1f, .05f)).Box(new(.14f, .38f, -.37f), new(.1f, .1f, .05f))
        .Box(new(0, .2f, -.37f), new(.36f, .07f, .05f)), loose: true);

    public static void Register() => Atlas.AddTo(SceneName.Home, site =>
    {
        var holder = site.Point("Pumpkin", new(-3.5f, 1.8f));
        var shown = new SceneObject("Lantern", holder).Add<Prop>(prop => prop.Model = pumpkin).Object;
        // This goes on the holder and not on the lantern, so it stays active even while the
        // lantern is switched off.
        holder.Add<PumpkinToHallowen>(date => date.Pumkit = shown);
    });
}
