using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Tests.Fight;

public sealed class DeathTests : InTheRing, IQuestListener
{
    private readonly List<string> told = [];

    public DeathTests() : base(onDisk: true)
    {
        Wear(Weapons_Cutter);
        Give(Resources_Rope);
        QuestBus.Listen(this, "Hero");
    }

    private static ItemName[] Carried =>
        [.. InventoryManager.GetItemInventory().Concat(InventoryManager.GetAllCurrentEquippableItemsInventory()).Select(item => (ItemName)item.ID)];

    private static ItemName[] InCorpse =>
        [.. World.FindAll<BoxTrigger>().Where(box => box.Object.Get<LocationSavingObject>()?.namePrefab == LocationManager.CorpseKey)
        .SelectMany(box => box.items).OfType<InventoryItemBase>().Select(item => (ItemName)item.ID)];

    void IQuestListener.Heard(QuestMessage message) => told.Add(message.Parameter);

    [Fact]
    public void A_reanimator_brings_him_back_on_the_spot_with_all_he_had()
    {
        State.SaveTravelTransport(Transport.Boat, "Betty");
        string where = PlayerPrefsExtend.GetString("CurrentLocation");
        var killer = Lose();
        Assert.Equal("Home", PlayerPrefsExtend.GetString("CurrentLocation"));
        Assert.Equal(Transport.None, State.travelTransport);
        Assert.Equal(Carried.Order(), InCorpse.Order());

        game.Click("Reanimate");
        game.Until(() => !Hero.IsDead, 3);
        Assert.Equal(100, State.HP);
        Assert.Equal(0, State.reanimator);
        Assert.Equal(Transport.Boat, State.travelTransport);
        Assert.Equal(where, PlayerPrefsExtend.GetString("CurrentLocation"));
        Assert.Equal(["Die", "Reanimate"], told);
        game.PutHero(killer.Position - Vector3.UnitZ * 2);
        game.Hold(GameKeys.Attack, () => killer.Health < killer.StartHealth, 4);

        game.Crash();
        Assert.Equal([Resources_Rope, Weapons_Cutter], Carried);
        Assert.Empty(InCorpse);
    }

    [Theory, InlineData(0, 1.1f), InlineData(1.1f, 0), InlineData(0, -1.1f), InlineData(-1.1f, 0)]
    public void He_comes_to_lie_flat_across_the_view_and_beside_his_killer(float aside, float ahead)
    {
        var killer = Enemy(ahead, aside: aside);
        game.Wait(0.3f);
        Hero.TakeDamage(500, DamageType.None);
        game.Wait(1.5f);
        var body = Hero.Object.Need<Creature>();
        Vector3 head = body.Joint(Bone.Head), feet = (body.Joint(Bone.FootL) + body.Joint(Bone.FootR)) / 2, along = head - feet;
        Assert.InRange(head.Y - Hero.Position.Y, 0, 0.35f);
        Assert.InRange(MathF.Abs(Vector3.Dot(along, Camera.Main!.Object.Right)), 1.1f, 2);
        Assert.InRange(body.GapTo(killer.Position), 0.4f, 4);
    }

    [Fact]
    public void A_drone_that_a_scene_sends_revives_him_for_nothing_and_leaves()
    {
        Hero.Suffer(100, "Thirst");
        var drone = Catalogue.Make(DroneController.Template)!;
        game.Wait(4);
        Assert.Equal(0, State.HP);
        game.Until(() => !Hero.IsDead && drone == null, 3.5f);
        Assert.False(game.Sees("Reanimate"));
        Assert.Empty(InCorpse);
        game.WalkTo(new(0, 0, 2));
    }

    [Fact]
    public void A_drone_that_finds_him_getting_up_lets_him()
    {
        Lose();
        Catalogue.Make(DroneController.Template);
        game.Wait(3.5f);
        game.Click("Reanimate");
        game.Wait(5);
        Assert.Equal(["Die", "Reanimate"], told);
    }

    [Fact]
    public void He_wakes_at_home_with_nothing_and_finds_his_things_where_he_fell()
    {
        Lose();
        game.Click("Resurrect");
        game.Arrive("Home");
        Assert.Empty(Carried);
        Assert.Equal(100, State.HP);
        Assert.Equal(6, Hero.currentDamage);
        Assert.Equal(1, PlayerPrefsExtend.GetInt("DieCounts"));
        Assert.Equal(["Die", "Ressurect"], told);
        game.WalkTo(Hero.Position + Hero.Object.Forward * 2);

        State.LoadScene(Ring);
        game.Arrive(Ring);
        Assert.Equal([Weapons_Cutter, Resources_Rope], InCorpse);
    }

    [Fact]
    public void A_crash_at_the_moment_of_death_leaves_his_things_in_one_place()
    {
        State.SaveInventory();
        Hero.TakeDamage(100, DamageType.None);
        game.Crash();
        Assert.Empty(Carried);
        Assert.Equal([Weapons_Cutter, Resources_Rope], InCorpse);
    }

    [Theory]
    [InlineData("", "Prison")]
    [InlineData("Bunker", "Bunker")]
    public void A_prisoner_wakes_where_the_story_keeps_him_unless_he_is_revived(string blocked, string wakes)
    {
        PlayerPrefsExtend.SetString("BlockedSceneName", blocked);
        PlayerPrefsX.SetBool("PrisonEventActive", true);
        PlayerPrefsExtend.SetInt("BuildingNumberPrison", 2);
        Hero.TakeDamage(100, DamageType.None);
        Assert.Equal(wakes, PlayerPrefsExtend.GetString("CurrentLocation"));

        Catalogue.Make(DroneController.Template);
        game.Wait(4);
        Assert.Equal(0, State.HP);
        game.Wait(3.5f);
        Assert.False(Hero.IsDead);
        Assert.Equal(2, PlayerPrefsExtend.GetInt("BuildingNumberPrison"));
        Assert.False(PlayerPrefsExtend.HasKey("NeedClearPrisonLocationSave"));
        Assert.Null(World.Find<DroneController>());
    }

    [Fact]
    public void Knocked_out_in_the_ambush_he_wakes_at_home_robbed_but_alive()
    {
        QuestBus.Send(this, "HospitalTutorialSpawnAgrs");
        Assert.Equal(0, Hero.TakeDamage(500, DamageType.Hit));
        Hero.TakeDamage(500, DamageType.Hit);
        game.Arrive("Home");
        Assert.Empty(Carried);
        Assert.Equal(1, State.HP);
        Assert.Empty(told);
        game.WalkTo(Hero.Position + Hero.Object.Forward * 2);
    }

    private EnemyCharacterController Lose()
    {
        var bruiser = Enemy(2, Breed.Bruiser);
        game.Until(() => Hero.IsDead, 40);
        game.Wait(1.5f);
        return bruiser;
    }
}
