/*
 * Puts the smith and her two quests into the world. Register adds a trigger to the miners'
 * village, and Gudrun with her trade window, animation and bellows to the town; the trigger asks
 * SmithOrders to start the search for her. The two quest classes take their ids from SmithOrders
 * and start by script, so neither begins with a talk to a giver.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>Gudrun in Masters' Row. Her chimney is seen from Shift End.</summary>
[ContentModule]
internal static class TheSmith
{
    public static void Register()
    {
        // Nothing to set up here, since ChimneyInSight does its work in HeroEntered.
        Atlas.AddTo(SceneName.AbandonedMinersVillage, site => site.OnEntering<ChimneyInSight>(new(-24, 18), radius: 9, _ => { }));
        Atlas.AddTo(SceneName.Town_of_Masters, site =>
        {
            var gudrun = site.Person(TypeCharacter.Smith, 0.4f, 15.2f, turn: 150);
            // FiveDays finds her by this name through Resident, so the two must agree.
            gudrun.Name = WindowsUITrigger.Smith;
            gudrun.Usable<WindowsUITrigger>("Verb/TradeWith", "NPCs/" + gudrun.Part().NameKey, use => use.IgnoreAuto = true);
            gudrun.Volume(radius: 3).Add<SmitAnimationController>();

            GudrunsBellows.Put(site, at: new(-2.9f, 14.3f), turn: 60, fire: MastersRow.Fire + Vector3.UnitY * 0.2f);
        });
    }

    public static void AddKeeper(SceneObject keeper) => keeper.Add<SmithOrders>(smith => smith.craftingItemsCatalog =
    [
        Weapons_HuntingRifle, Weapons_MP5Machine, Weapons_Harpoon, Weapons_OfficersSabre, Weapons_AnvilHammer, Weapons_PoliceShotgun, Weapons_SVD,
        Weapons_TitaniumSpear, Weapons_TitaniumMace, Weapons_TitaniumSword, Weapons_LastJudgment, Weapons_Galil, Weapons_LargecaliberRifle,
        Weapons_LightMachineGun,
    ]);

    private sealed class ChimneyInSight : HeroTrigger
    {
        protected override void HeroEntered()
        {
            // Does nothing when there is no SmithOrders or the smith has been heard of, so the
            // hero may pass here again later.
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
