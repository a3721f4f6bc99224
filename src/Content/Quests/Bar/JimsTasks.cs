/*
 * Declares Jim's quests, in which the player strips, gathers, crafts or mends things and mostly
 * brings the result to him. Some of them leave a piece of his machine behind: Flywheel, Funnel and
 * Kettle are set down again and again, close together and all at the height of Pallet. No code
 * here joins the pieces, so the machine is simply what these separate Leaves calls add up to.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Content.Quests.BarTraces;

namespace Tavrel.Content.Quests;

/// <summary>Jim builds one machine from what others throw away. He says no, and then he says fine.</summary>
internal sealed class JimsTasks(string name) : BarTask(name, TypeCharacter.SullenJim)
{
    protected override void List()
    {
        // NoRush asks for the same place and the same 30 seconds; they are two quests with a step
        // each, so changing one doesn't change the other.
        Quest("No", () => Stand("Want", At("Jim's corner"), seconds: 30));
        Quest("GunMachine", () =>
        {
            Strip("Want", (Weapons_HomemadeRevolver, 3));
            Fetch((Resources_RustyGunlock, 3));
            // The pieces stand between x 8.2 and 9.5 and between z -6.8 and -5.6. A new one should
            // keep to that patch, find a free spot in it and use Pallet as its lift.
            Leaves(Flywheel, 8.4f, -6, turn: 150, lift: Pallet);
        });
        Quest("ThrownAway", () =>
        {
            Anywhere();
            Gather("Want", (Resources_ScrapMetal, 6));
            Fetch((Resources_ScrapMetal, 6));
            Leaves(Funnel, 8.9f, -5.7f, lift: Pallet);
        });
        Quest("OneBearing", () =>
        {
            In(SceneName.Abandoned_mine);
            var spare = Takeable("Spare", Flywheel, At("Stamp mill"));
            // What is seen is a flywheel, but what the player gets is a bearing. Gives is what
            // supplies the item that Fetch asks for next; without it the player would have to find
            // a bearing elsewhere.
            Use("Want", spare).Sneaking().Gives(Resources_Bearing);
            Fetch(Resources_Bearing);
        });
        Quest("TheWorstOne", () =>
        {
            Lends(Resources_WeaponRepairKit, Weapons_HomemadeRevolver);
            // Wear means damage here, not clothing: the lent revolver is worn down as the quest
            // starts, so that Mend has something to repair. The weapon must be the same in Lends,
            // Wear and Fetch.
            OnStart(Wear(Weapons_HomemadeRevolver, share: 0.6f));
            Anywhere();
            Mend("Want");
            Fetch(Weapons_HomemadeRevolver);
            Leaves(Kettle, 8.9f, -6.3f, turn: 200, lift: Pallet);
        });
        Quest("TwoRadios", () =>
        {
            Strip("Want", (Trash_BrokenRadio, 1));
            // What is brought is not what was taken apart: the radio goes into Strip, the valve
            // into Fetch.
            Fetch(Resources_RadioValve);
        });
        Quest("SixSprings", () =>
        {
            Fetch((Resources_Spring, 6));
            Leaves(Kettle, 9.3f, -5.6f, lift: Pallet);
        });
        Quest("CopperThroat", () =>
        {
            Craft("Want", Resources_CopperBar, 2);
            Fetch((Resources_CopperBar, 2));
        });
        Quest("BetweenTwoBeats", () =>
        {
            In(SceneName.Abandoned_mine);
            Stand("Want", At("Stamp mill"), seconds: 24);
        });
        Quest("TheTypewriter", () => Strip("Want", (Trash_Typewriter, 1)));
        Quest("HerOldKettle", () =>
        {
            Lends(Trash_LeakyKettle);
            In(SceneName.Flooded_Village);
            Bring("Want", Resident(nameof(TypeCharacter.Dora)), Trash_LeakyKettle);
        });
        Quest("TwentyNails", () => Fetch((Resources_Nails, 12)));
        Quest("FromTheSeam", () =>
        {
            Anywhere();
            Gather("Want", (Resources_Coal, 6));
            Fetch((Resources_Coal, 6));
        });
        Quest("Hello", () =>
        {
            Strip("Want", (Trash_Telephone, 1));
            Fetch(Resources_Magnet);
        });
        Quest("TheSecondWorst", () =>
        {
            Lends(Resources_WeaponRepairKit, Weapons_HomemadeShotgun);
            // The same pattern as TheWorstOne, with another weapon. The repair kit is lent as
            // well, so the player needn't own one.
            OnStart(Wear(Weapons_HomemadeShotgun, share: 0.6f));
            Anywhere();
            Mend("Want");
            Fetch(Weapons_HomemadeShotgun);
        });
        Quest("AFlatSurface", () =>
        {
            Craft("Want", Resources_HardwoodPlank, 3);
            Fetch((Resources_HardwoodPlank, 3));
        });
        Quest("TheFuse", () => Fetch((Resources_Fuse, 2)));
        Quest("ASpareKnock", () =>
        {
            In(SceneName.Town_of_Masters);
            var offcut = Takeable("Offcut", Funnel, At("Smith"));
            // No Gives and no Fetch follow, unlike in OneBearing: the quest asks for the taking
            // and for nothing to be brought.
            Use("Want", offcut).Sneaking();
        });
        Quest("OilForTheLamp", () =>
        {
            Craft("Want", Resources_LampOil, 2);
            Fetch((Resources_LampOil, 2));
        });
        Quest("NoRush", () => Stand("Want", At("Jim's corner"), seconds: 30));
        Quest("TickTock", () =>
        {
            Strip("Want", (Trash_BrokenClock, 1));
            Leaves(Flywheel, 9.5f, -6.4f, turn: 20, lift: Pallet);
        });
        Quest("CupsAndPlates", () => Fetch((Trash_EmptyTinCan, 2)));
        Quest("TeaForTheSmith", () =>
        {
            // Six are lent and six are asked for below. If the loan were smaller, the player would
            // have to find the rest.
            Lends((Resources_Screws, 6));
            In(SceneName.Town_of_Masters);
            Bring("Want", Resident(nameof(TypeCharacter.Joshua)), (Resources_Screws, 6));
        });
        Quest("Beans", () =>
        {
            Fetch((Resources_CocoaBeans, 4));
            Leaves(Kettle, 8.2f, -6.8f, lift: Pallet);
        });
        Quest("Coffee", () =>
        {
            Lends(Food_CoffeeFlask);
            Consume("Want", Food_CoffeeFlask);
        });
    }
}
