using static Kestrin.Holdfast.ItemName;
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Quests;

/// <summary>Gudrun in Masters' Row. Her chimney is seen from Shift End.</summary>
[ContentModule]
internal static class TheSmith
{
    private static readonly Model bellows = new(() => new MeshKit(2377).Paint(PlankDark).Legs(0.25f, 0.42f, 0.5f)
        .Paint(Leather).Cuboid(0, 0.5f, 0, 0.6f, 0.34f, 1, 0.08f).Paint(Plank).Cuboid(0, 0.84f, 0.1f, 0.66f, 0.06f, 1.2f)
        .Paint(Iron).Rod(new(0, 0.66f, -0.5f), new(0, 0.74f, -1.1f), 0.05f), loose: true);

    public static void Register()
    {
        Atlas.AddTo(SceneName.AbandonedMinersVillage, site => site.OnEntering<ChimneyInSight>(new(-24, 18), radius: 9, _ => { }));
        Atlas.AddTo(SceneName.Town_of_Masters, site =>
        {
            var gudrun = site.Person(TypeCharacter.Smith, 0.4f, 15.2f, turn: 150);
            gudrun.Name = WindowsUITrigger.Smith;
            gudrun.Usable<WindowsUITrigger>("Verb/TradeWith", "NPCs/" + gudrun.Part().NameKey, use => use.IgnoreAuto = true);
            gudrun.Volume(radius: 6).Add<SmitAnimationController>();

            var pump = site.Spot("Bellows", new(-2.9f, 14.3f), turn: 60, room: 1.2f);
            pump.Stand(bellows, default, 0);
            pump.Reusable("Smith/Work", "Smith/Bellows", seconds: 8);
            pump.Add<Bellows>();
        });
    }

    public static void AddKeeper(SceneObject keeper) => keeper.Add<SmithOrders>(smith => smith.craftingItemsCatalog =
    [
        Weapons_HuntingRifle, Weapons_MP5Machine, Weapons_Harpoon, Weapons_OfficersSabre, Weapons_AnvilHammer, Weapons_PoliceShotgun, Weapons_SVD,
        Weapons_TitaniumSpear, Weapons_TitaniumMace, Weapons_TitaniumSword, Weapons_LastJudgment, Weapons_Galil, Weapons_LargecaliberRifle,
        Weapons_LightMachineGun,
    ]);

    /// <summary>Who lends a hand gets a repair kit for it, once a day.</summary>
    private sealed class Bellows : EventOnApplyInteraction
    {
        private const string LastDay = "SmithsBellowsDay";

        public override void OnApply()
        {
            int today = (int)(GameManager.CurrentDate / 86400);
            if (PlayerPrefsExtend.GetInt(LastDay) == today) QuestHelper.ShowAllert("Smith/Tomorrow");
            else if (InventoryManager.AddItem(Resources_WeaponRepairKit))
            {
                PlayerPrefsExtend.SetInt(LastDay, today);
                QuestHelper.ShowAllert("Smith/OnTheBeat");
            }
        }
    }

    private sealed class ChimneyInSight : HeroTrigger
    {
        protected override void HeroEntered()
        {
            if (SmithOrders.Instance is { IsUnheardOf: true } smith) smith.StartFindQuest();
        }
    }
}

/// <summary>From Shift End one sees smoke. Somebody makes things there.</summary>
internal sealed class AChimneyThatSmokes() : QuestStory(SmithOrders.findSmithQuest)
{
    protected override void Write()
    {
        StartsByScript(level: 24);
        IsEndedByDeletion = true;
        Go("Row", SceneName.Town_of_Masters);
        Go("Forge", At("Smith"), radius: 3);
        Reward(experience: 500);
    }
}

/// <summary>What Gudrun holds for the hero. She is done in one day, and looks at it for four.</summary>
internal sealed class FiveDays() : QuestStory(SmithOrders.smithOrderQuest)
{
    protected override void Write()
    {
        StartsByScript(level: 24);
        IsEndedByDeletion = true;
        In(SceneName.Town_of_Masters);
        Use("Parts", Resident(WindowsUITrigger.Smith));
        Reward(experience: 600);
    }
}
