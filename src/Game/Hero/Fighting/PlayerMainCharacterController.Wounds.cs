using Kestrin.Holdfast;
using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Interface;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Hero;

/// <summary>What hurts the hero, and what his clothes keep off. His health itself lies in the game state.</summary>
public sealed partial class PlayerMainCharacterController
{
    private const int TutorialHealth = 25;

    /// <summary>So long somebody is outlined whom the player may not have noticed.</summary>
    private const float SecondsToSeeHim = 3;

    /// <summary>After this, what hurts him from within is named again.</summary>
    private const float SecondsToForgetACause = 120;

    private static readonly PerRun<Callbacks<Action>> damageTaken = new(() => new());

    /// <summary>For lessons: the hero loses no more health once he has 25 or less.</summary>
    public bool isTutorial;

    /// <summary>The whole points of what the game state has.</summary>
    public override int Health
    {
        get => (int)(GameManager.Instance?.HP ?? 0);
        set => GameManager.Instance?.SaveHP(value);
    }

    /// <summary>Who or what dealt the last wound, in words.</summary>
    public string? LastWoundBy { get; private set; }

    /// <summary>Where that one stood; none for a wound by no enemy.</summary>
    public Vector3? LastWoundFrom { get; private set; }

    /// <summary>Told after the wound itself: who has dealt it.</summary>
    public event Action<BaseCharacterController>? OnStruckBy;

    /// <summary>The last wound came from within: by radiation, bad air, hunger or thirst.</summary>
    public bool IsSickened { get; private set; }

    private bool isSuffering;
    private OneChange? oneChange;

    /// <summary>When each cause last hurt him.</summary>
    private readonly Dictionary<string, double> causes = [];

    /// <summary>How much reached his health, and of what kind.</summary>
    public event Action<int, DamageType>? OnWounded;

    /// <summary>Something that he wore or held is used up.</summary>
    public event Action<InventoryItemBase>? OnGearBroken;

    public static new event Action OnDamageTaken
    {
        add => damageTaken.Value.Add(value);
        remove => damageTaken.Value.Remove(value);
    }

    /// <summary>The share of a blow that comes through: 60% at 10 points of armour, 25% at 50, and never less than a fifth.</summary>
    public static float ThroughArmor(int armor)
    {
        const float Steepness = 21.523f, Offset = 9.3826f, Least = 0.2f; // a curve through the values that suit a hero's first and last armour
        if (armor <= 0) return 1;
        float percentHeldBack = Steepness * MathF.Log(armor) - Offset;
        return Math.Clamp((100 - percentHeldBack) / 100, Least, 1);
    }

    /// <summary>The hero goes on with the health that is stored.</summary>
    public override void SetStartHealth() { }

    /// <returns>What reached his health.</returns>
    public override int TakeDamage(int damage, DamageType tDamage, bool playSound = true, bool isPlayerHit = false, float headshotChance = 0)
    {
        if (IsOnTheWay || CutScene.IsPlaying) return 0;
        if (heroCaptureEnabled)
        {
            Capture();
            return 0;
        }
        if (IsDead && Health < 1 || isTutorial && Health <= TutorialHealth) return 0;

        switch (tDamage)
        {
            case DamageType.Hit or DamageType.Shoot:
                damage = ThroughClothes(damage, tDamage);
                if (damage < Health && !IsDead) animator.SetTrigger("HitTrigger");
                return Wound(Softened(damage), tDamage);
            case DamageType.Radiation:
                StatOf(Stats.statRadiation)?.ChangeCurrentValueRaw((1 - currentRadicationDefense) * damage);
                ReduceArmorDurabilityOnHit(tDamage);
                return 0;
            case DamageType.ToxicGas:
                damage = Less(damage, currentGasDefense);
                ReduceArmorDurabilityOnHit(tDamage);
                return damage == 0 ? 0 : Wound(damage, tDamage);
            default:
                return Wound(damage, tDamage);
        }
    }

    /// <summary>A wound by somebody who doesn't strike as enemies do.</summary>
    public void HurtBy(BaseCharacterController foe, int damage, DamageType kind = DamageType.None)
    {
        if (TakeDamage(damage, kind) > 0) Blame(foe, (foe as CreatureCharacterController)?.KindName ?? foe.Name);
    }

    /// <summary>Whoever has hurt him from afar is outlined for a moment, or he would look for him in vain.</summary>
    public void Blame(BaseCharacterController foe, string name)
    {
        const float Afar = 4;
        (LastWoundBy, LastWoundFrom) = (name, foe.Position);
        OnStruckBy?.Invoke(foe);
        if (Vector3.Distance(foe.Position, Position) >= Afar) foe.GetResourceController?.ShowFor(SecondsToSeeHim);
    }

    /// <summary>A wound by nobody.</summary>
    /// <param name="cause">Its words stand below "Death/By".</param>
    public void HurtBy(string cause, int damage, DamageType kind = DamageType.None)
    {
        if (TakeDamage(damage, kind) > 0) LastWoundBy = Translations.Find("Death/By/" + cause) ?? cause;
    }

    /// <summary>A blow wears all of his clothes. Radiation and gas wear only those that protect against them.</summary>
    public void ReduceArmorDurabilityOnHit(DamageType damageType)
    {
        var filter = damageType switch { DamageType.Radiation => Stats.statRadiationDefense, DamageType.ToxicGas => Stats.statGasDefense, _ => null };
        foreach (var place in armorPlaces)
            if (InventoryManager.GetCurrentEquippableItem(place) is { } piece && (filter is null || piece.HasStat(filter))
                && piece.ChangeDurability(-1))
                Broke(piece);
        UpdateArmorUI();
    }

    /// <summary>Whatever changes his health, the difference floats over his head.</summary>
    public void StatHPChanged(Stat? stat)
    {
        // Until the stats have been told what is stored, they hold the health of a new hero.
        if (GameManager.Instance is not { } game || HeroStats.Instance is not { IsConnected: true }) return;
        int health = Math.Min(stat is null ? Health : (int)stat.currentValue, game.GetMaxEHP());
        int change = currHP == 0 ? 0 : health - currHP;
        currHP = health;
        if (oneChange != null) oneChange.Sum += change;
        else ShowChange(change);
        if (game.HP != health) game.SaveHP(health, fireEvents: change != 0); // otherwise it was the game state that changed the stat
    }

    public IDisposable? CountAsOne(string cause) => oneChange == null ? oneChange = new(this, cause) : null; // another is counting already

    /// <param name="cause">What hurts him from within can't be seen, so a word beside the number names it.</param>
    private void ShowChange(int change, string? cause = null)
    {
        bool isSeen = LocationLoader.Instance is not { IsShown: true } && !CutScene.IsPlaying; // in either he finds himself so, and isn't wounded
        if (change == 0 || IsDead || !isSeen) return;
        FloatingTextController.CreateFloatingText((change < 0 ? "- " : "+ ") + Math.Abs(change), Object);
        if (change < 0 && cause != null) FloatingTextController.CreateFloatingText(Translations.Find("Death/By/" + cause) ?? "", Object);
    }

    /// <summary>How many such blows would kill him, as he is now.</summary>
    public int BlowsToDie(int damage, DamageType kind) => (Health - 1) / Softened(ThroughClothes(damage, kind)) + 1;

    /// <summary>Each step is rounded by itself, so their order matters.</summary>
    private int ThroughClothes(int damage, DamageType kind)
    {
        damage = (int)MathF.Round(ThroughArmor(currentArmorValue) * damage);
        return kind == DamageType.Hit ? Less(damage, perk_MeleeDamageReduction) : damage;
    }

    /// <summary>What is left of that in the end.</summary>
    private int Softened(int damage)
    {
        if (extraResistance > 0) damage = Less(damage, extraResistance);
        if (currentArmorValue == 0) damage = Less(damage, perk_NoArmorDamageReduction);
        return Math.Max(1, damage);
    }

    /// <summary>In decimals: as floats, a twentieth of 10 is a little more than a half and would round up.</summary>
    private static int Less(int damage, float share) => (int)Math.Round((1 - (decimal)share) * damage);

    private int Wound(int damage, DamageType kind)
    {
        LastWoundBy = null;
        LastWoundFrom = null;
        if (kind == DamageType.Hit) wasStoppedAt = GameTime.Now;
        playerAudioController?.OnTakeDamage();
        damageTaken.Value.Call(listener => listener(), "The hero is hurt");
        EventManager.TriggerEvent("PlayerDamageTaken");

        IsSickened = isSuffering || kind == DamageType.ToxicGas;
        if (kind == DamageType.ToxicGas) Tell("Gas");

        // While the hero lies knocked out or is getting up he can't die, but keeps at least one point of health.
        Health = Math.Max(Health - damage, IsDead ? 1 : 0);
        OnWounded?.Invoke(damage, kind);
        if (kind is DamageType.Hit or DamageType.Shoot)
        {
            StopWorkingOn();
            ReduceArmorDurabilityOnHit(DamageType.None);
        }
        if (Health < 1 && !IsDead) Die();
        return damage;
    }

    /// <summary>Where nobody strikes him, it says beside him what it is that hurts, or will.</summary>
    /// <param name="cause">Its words stand below "Hud/Suffers".</param>
    public void Tell(string cause)
    {
        bool isKnown = causes.TryGetValue(cause, out double last) && GameTime.Now - last < SecondsToForgetACause;
        causes[cause] = GameTime.Now;
        if (!isKnown && !IsDead) Status.Instance?.AddMessage("Hud/Suffers/" + cause);
    }

    private void Broke(InventoryItemBase item)
    {
        OnGearBroken?.Invoke(item);
        item.Object.Destroy();
    }

    /// <summary>What his health has gained and lost since it was begun.</summary>
    private sealed class OneChange(PlayerMainCharacterController hero, string cause) : IDisposable
    {
        public int Sum;

        public void Dispose()
        {
            hero.oneChange = null;
            hero.ShowChange(Sum, cause);
        }
    }
}
