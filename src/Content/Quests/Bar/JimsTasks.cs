using static Kestrin.Holdfast.ItemName;
using static Tavrel.Content.Quests.BarTraces;

namespace Tavrel.Content.Quests;

/// <summary>Jim builds one machine from what others throw away. He says no, and then he says fine.</summary>
internal sealed class JimsTasks(string name) : BarTask(name, TypeCharacter.SullenJim)
{
    protected override void List()
    {
        Quest("No", () => Stand("Want", At("Jim's corner"), seconds: 60));
        Quest("GunMachine", () =>
        {
            Strip("Want", (Weapons_HomemadeRevolver, 3));
            Fetch((Resources_RustyGunlock, 3));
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
            var spare = Prop("Spare", Flywheel, At("Stamp mill"), "Verb/Take");
            spare.Vanishes = true;
            Use("Want", spare).Sneaking().Gives(Resources_Bearing);
            Fetch(Resources_Bearing);
        });
        Quest("TheWorstOne", () =>
        {
            Lends(Resources_WeaponRepairKit, Weapons_HomemadeRevolver);
            OnStart(Wear(Weapons_HomemadeRevolver, share: 0.6f));
            Anywhere();
            Mend("Want");
            Fetch(Weapons_HomemadeRevolver);
            Leaves(Kettle, 8.9f, -6.3f, turn: 200, lift: Pallet);
        });
    }
}
