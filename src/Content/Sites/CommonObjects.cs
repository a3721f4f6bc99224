namespace Tavrel.Content.Sites;

/// <summary>What every scene brings along, so that each can be the first one. Of the things that outlive scenes, the first copy stays.</summary>
public static class CommonObjects
{
    /// <summary>The progress, the clock and the energy of the hero, and all that he has.</summary>
    public static void State()
    {
        BackEnd.Start();
        new SceneObject("Belongings").Add<Belongings>();
        new SceneObject("InventoryMain").Add<InventoryMain>(money => money.SCAVENGER_CREDIT_LIMIT = 600);
        new SceneObject("GameManager").Add<GameManager>();
        new SceneObject("EnergyGenerator").Add<EnergyGeneratorBehaviour>();
        new SceneObject("ExitGame").Add<ExitGame>();
        CompanyStore.Open();
        _ = Purchaser.Instance;
        if (AdManager.HasAdverts) _ = AdManager.Instance;
        new SceneObject("NpcUIController").Add<NpcUIController>();
        new SceneObject("NPC_QuestController").Add<NPC_QuestController>();
        ReminderLayer.Place();
        SoundKeepers.Place();
        HeroTemplate.Place();
        QuestScreens.Place();
        QuestBook.Place();
        Traders.Place();
        RaidKeepers.Place();
    }

    /// <summary>What lies over the picture while the hero is out and about.</summary>
    public static void Hud() => HudScreen.Build();
}
