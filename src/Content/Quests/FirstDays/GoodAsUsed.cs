using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>A repair kit is tried on the aunt's letter opener.</summary>
internal sealed class GoodAsUsed() : GuidedStory("Main_RepairWeapon")
{
    protected override void Write()
    {
        StartsInStory(order: 120);

        In(SceneName.Home);
        Use("Parcel", Prop("Parcel", Stock.MailSacks, At(-0.4f, 0.6f), seconds: 1.5f))
            .Gives(Resources_WeaponRepairKit, Weapons_LetterOpener)
            .OnDone(new CallQuestAction(_ =>
            {
                if (InventoryManager.Find((uint)Weapons_LetterOpener) is { } opener) opener.durability = opener.MaxDurability * 4 / 5;
            }));
        var repair = Or(Step("Repair", new Objective.Apply(Resources_WeaponRepairKit), On("Repaired")),
            () => QuestItems.Count((int)Resources_WeaponRepairKit) == 0);
        HintedInBag(repair, Resources_WeaponRepairKit, "Use", "Kit", () => true);
        Hinted(repair, ("RepairKit/RepairButton", "Mend"));

        Reward(experience: 150, gold: 5);
    }
}
