using Tavrel.Game.Hero;
using Tavrel.Game.Interaction;

namespace Tavrel.Game.Quests;

/// <summary>A gun that goes off when the hero comes near, and can't be taken until he has seen off whoever it called.</summary>
public sealed class UnderSiegeQuestHelper : QuestScript
{
    public const string MESSAGE = "Side_UnderSiege", PARAMETR = "GetTheWeapon";

    public string quest = "";

    /// <summary>What goes off.</summary>
    public WeaponController? wc;

    /// <summary>The gun as a thing to pick up.</summary>
    public PickUpObject? trap;

    protected override Listening Listens => Listening.FromCreation;

    protected override void Describe()
    {
        var gun = trap.OrNone()?.Object;
        AtStart.Usable(gun, false);
        AtStart.If(Journal(quest).Successful).DestroySelf().Stop();
        AtStart.If(Journal(quest).At("ToGetWeapon")).Usable(gun);
        On(MESSAGE).Usable(gun, false);
        On(MESSAGE, PARAMETR).Usable(gun);
        OnHeroEnter.If(Journal(quest).Absent | Journal(quest).Waiting).Do(() => wc.OrNone()?.OnHit(false)).Fix(quest).Add(quest);
    }
}
