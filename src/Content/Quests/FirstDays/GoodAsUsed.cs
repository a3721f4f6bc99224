/*
 * Writes one story quest at home in the order it is played: the parcel gives the kit and the
 * opener, the opener is worn, and then comes the mending.
 */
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
            .OnDone(Wear(Weapons_LetterOpener, share: 0.8f));
        // Also met once no kit is carried, so a kit already used up doesn't block the quest.
        var repair = Or(Mend("Repair"), () => !IsCarried(Resources_WeaponRepairKit));
        HintedInBag(repair, Resources_WeaponRepairKit, "Use", "Kit", () => true);
        // No advice unless the window exists and its button is of the Main kind.
        Advised(repair, static () => ItemWindows.Existing<RepairKitUI>() is { repairButton.Kind: ButtonKind.Main }
            ? [TutorialScreen.Advice("RepairKit/RepairButton", "Mend")] : []);

        Reward(experience: 150, gold: 5);
    }
}
