namespace Tavrel.Content.Tests.Fight;

/// <summary>A hero with nothing on, in a meadow that stands in for Prop Wood. One hut stands in it, far from the middle.</summary>
public abstract class InTheRing : IDisposable
{
    protected const string Ring = "LevelJungleEasy";

    private protected readonly Playthrough game;

    protected InTheRing(bool onDisk = false)
    {
        game = new(Ring, prepare: ClearTheWood, onDisk: onDisk);
        Belongings.LoseAll();
        Hero.OnDamageDealtTotal += (_, damage, _, _) => Blows.Add(damage);
    }

    protected static PlayerMainCharacterController Hero => PlayerMainCharacterController.Instance!;
    protected static GameManager State => GameManager.Instance!;
    protected static bool IsIdle => Hero.movementController.State == BaseMovementController.CharacterState.Idle;
    protected static ItemName? InHand => (ItemName?)InventoryManager.GetCurrentEquippableItem(EquipmentName.Weapon)?.ID;
    protected static HeroStatDefinitions Stats => ItemManager.database.Hero;

    /// <summary>The damage that he has dealt, blow by blow.</summary>
    protected List<int> Blows { get; } = [];

    /// <summary>He has ended whatever he was at; if not, the failure says what that is.</summary>
    protected void UntilIdle(float seconds, string when = "")
    {
        for (float passed = 0; !IsIdle && passed < seconds; passed += Playthrough.Frame) game.Step();
        Assert.True(IsIdle, $"{when}: he is still {Hero.movementController.State}, in {Hero.animator.StateName} at {Hero.animator.Progress:0.00}");
    }

    public void Dispose() => game.Dispose();

    protected static void Set(StatDefinition? stat, float value) => Hero.iPlayer.stats.Get(stat)!.SetCurrentValueRaw(value);

    /// <summary>An enemy at that distance north of the hero, with its back to him.</summary>
    protected EnemyCharacterController Enemy(float away, Breed breed = Breed.Walker, float aside = 0, Tier tier = Tier.T1)
    {
        var enemy = Catalogue.Template(Bestiary.Key(breed, tier))!.Copy(Hero.Position + new Vector3(aside, 0, away), Euler.Of(0));
        enemy.Need<LootCharacterController>().RollLoot();
        game.Wait(3 * Playthrough.Frame);
        return enemy.Need<EnemyCharacterController>();
    }

    /// <summary>One who takes any blow, and neither moves nor strikes back.</summary>
    protected EnemyCharacterController Dummy(float away)
    {
        var dummy = Enemy(away, Breed.Bruiser);
        dummy.navAgent.ResetPath();
        dummy.navAgent.Warp(Hero.Position + Vector3.UnitZ * away);
        dummy.movementController!.Enabled = false;
        dummy.animator.Enabled = false;
        dummy.Health = 100_000;
        dummy.StartHealth = 100_000;
        return dummy;
    }

    private static void ClearTheWood()
    {
        Catalogue.AddScene(Ring, Build);
        GlobalSettingsLocations.Instance!.GetSettingLocation(SceneName.LevelJungleEasy)!.tierLocationSpawnSettings = [];
    }

    private static void Build(Scene scene)
    {
        var site = new Site(growth: 0);
        site.Ground.Add<NavFloor>(floor => floor.Size = new(90, 90));
        site.Light(hour: 12);
        _ = new House(site, Timber.Parts, 20, 20, "+-+-+", "|. .|", "+-+d+");
        site.Arrive(SceneName.LevelJungleEasy, default, new(0, 5));
    }
}
