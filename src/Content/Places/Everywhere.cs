namespace Tavrel.Content.Places;

/// <summary>What every scene brings along, so that each can be the first one. Of the things that outlive scenes, the first copy stays.</summary>
public static class Everywhere
{
    /// <summary>The progress, the clock and the energy of the hero, and all that he has.</summary>
    public static void State()
    {
        new SceneObject("Belongings").Add<Belongings>();
        new SceneObject("InventoryMain").Add<InventoryMain>();
        new SceneObject("GameManager").Add<GameManager>();
        new SceneObject("EnergyGenerator").Add<EnergyGeneratorBehaviour>();
        HeroTemplate.Place();
    }

    /// <summary>What lies over the picture while the hero is out and about.</summary>
    public static Canvas Hud()
    {
        var canvas = new SceneObject("Hud").Add<Canvas>();
        canvas.Put<HeroGauges>("HeroGauges").Object.Area().Fill();
        canvas.Put<StorageNotice>("Notices").Object.Area().Fill();
        return canvas;
    }
}
