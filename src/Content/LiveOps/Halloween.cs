/*
 * Adds lanterns to two scenes and files the greeting's popup with Catalogue. Lanterns builds them
 * switched off, under a holder whose PumpkinToHallowen gets hold of them through Pumkit. The
 * party's HelloweenController is put on the object with the lanterns, so it is off as long as they
 * are.
 */
namespace Tavrel.Content.LiveOps;

/// <summary>The week of Halloween: a lantern by the post office's door, and the staff party in Prop Wood.</summary>
[ContentModule]
internal static class Halloween
{
    private static readonly Model pumpkin = new(() => new MeshKit().Paint(Paints.Ember, .08f).Blob(new(0, .3f, 0), new(.8f, .62f, .8f), .05f)
        .Shine(Paints.LampLight, .9f).Box(new(-.14f, .38f, -.37f), new(.1f, .1f, .05f)).Box(new(.14f, .38f, -.37f), new(.1f, .1f, .05f))
        .Box(new(0, .2f, -.37f), new(.36f, .07f, .05f)), loose: true);

    public static void Register()
    {
        Atlas.AddTo(SceneName.Home, site => Lanterns(site, new Vector2(-3.5f, 1.8f)));
        Atlas.AddTo(SceneName.LevelJungleEasy, site =>
            Lanterns(site, new(-33, -5.4f), new(-31, -10.2f), new(-25, -1.8f), new(-17, -2.8f), new(-9, -7.4f)).Add<HelloweenController>());
        Catalogue.Add(HelloweenController.GreetingTemplate, () =>
        {
            var popup = Popup.Make<BasePopup>("HelloweenPopup", "Celebrate/Helloween/Title", "moon", 660, 310);
            var panel = popup.Object.Need<Panel>();
            panel.Words("Celebrate/Helloween/Greeting");
            panel.Buttons().MainButton("OK", "Store/Understood", popup.OnClose);
            return popup.Object;
        });
    }

    /// <returns>The object that holds them. It is off outside that week.</returns>
    private static SceneObject Lanterns(Site site, params Vector2[] spots)
    {
        var holder = new SceneObject("Halloween", site.Ground);
        var shown = new SceneObject("Lanterns", holder);
        // Starts off, while the holder stays on: the component that has charge of the lanterns
        // must not sit on the object that is switched off.
        shown.SetActive(false);
        // A spot's Y is the Z of the scene; the height comes from the land at that place.
        foreach (var spot in spots)
            new SceneObject("Lantern", shown) { Position = new(spot.X, site.Land.Height(spot.X, spot.Y), spot.Y), Yaw = -45 }
                .Add<Prop>(prop => prop.Model = pumpkin);
        holder.Add<PumpkinToHallowen>(date => date.Pumkit = shown);
        return shown;
    }
}
