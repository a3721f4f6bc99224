/*
 * Plays through the Abandoned_observer_station scene, whose store is locked: being sent into it,
 * the watchman's round, opening it with his key, and trying to search it from outside. Each test
 * opens its own Playthrough and mostly waits with Until, whose limit in seconds fails the test if
 * the awaited thing does not happen. The static properties at the top give the tests the watchman,
 * the door and its keyhole.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Tests.Places;

public sealed class OldStationTests
{
    /// <summary>
    /// Looked up anew at each use, like the door and the keyhole below, so that after a Restart the
    /// tests read the current object and not one they had got hold of before.
    /// </summary>
    private static EnemyCharacterController Watchman => World.FindObject("Station watchman")!.Need<EnemyCharacterController>();

    private static DoorObject Door => World.FindObject("Store door")!.Need<DoorObject>();

    private static LockpickObject Keyhole => Door.Object.GetInChildren<LockpickObject>()!;

    private static void ComeToTheDoor(Playthrough game) => game.PutHero(Door.Position - Vector3.UnitX * 1.2f);

    [Fact]
    public void Whoever_is_sent_to_something_in_the_locked_store_comes_to_its_door_and_says_that_it_is_locked()
    {
        using var game = new Playthrough(nameof(SceneName.Abandoned_observer_station));
        game.SendEnemiesHome();
        game.PutHero(new(0, 0, 20));
        game.Wait(1);
        var sabre = World.FindAll<LocationSavingObject>().Find(static one => one.UniqueName == "Observed weapons")!.Position;
        // The goal lies inside the locked store, so he cannot arrive. The message is awaited
        // first, within 2 seconds, and only then his coming to the keyhole.
        PlayerMainCharacterController.Instance!.GoAllTheWayTo(sabre);
        game.Until(static () => Status.Instance!.QuestMessageText!.News.Text.StartsWith("Locked.", StringComparison.Ordinal), 2);
        game.Until(static () => Vector3.Distance(PlayerMainCharacterController.Instance!.Position, Keyhole.Position) < 1.5f, 8);
        Assert.False(Door.IsOpen);
    }

    [Fact]
    public void The_watchman_walks_his_round_and_his_dog_goes_with_him()
    {
        using var game = new Playthrough(nameof(SceneName.Abandoned_observer_station));
        var dog = World.FindObject("Watchman's dog")!;
        var start = Watchman.Position;
        // The round is judged by distance from the start, so the dog is measured when its master
        // is over 20 units away and cannot pass by merely staying put.
        game.Until(() => Vector3.Distance(Watchman.Position, start) > 20, 90);
        Assert.InRange(Vector3.Distance(Watchman.Position, dog.Position), 0, 6);
    }

    [Fact]
    public void Whoever_has_laid_the_watchman_to_rest_has_the_key_of_the_store_and_finds_the_sabre_in_it()
    {
        using var game = new Playthrough(nameof(SceneName.Abandoned_observer_station));
        game.Restart();
        // Without the key the prompt offers picking; the same keyhole must offer unlocking once he
        // has it.
        Assert.StartsWith("Pick the lock", Keyhole.Prompt, StringComparison.Ordinal);

        Watchman.TakeDamage(5000, DamageType.None);
        game.SendEnemiesHome();
        game.Until(static () => World.FindAll<NoticeMessageUI>().Any(static notice => notice.Text.StartsWith("Store key: it opens", StringComparison.Ordinal)), 8);
        game.PutHero(new(-1, 0, 18));
        game.Restart(); // he keeps it
        ComeToTheDoor(game);
        Assert.StartsWith("Unlock", Keyhole.Prompt, StringComparison.Ordinal);
        game.Use(Keyhole, static () => Door.IsOpen);
        Assert.Null(World.Find<Locker>());
        // The saving object is the anchor and the box hangs beneath it, so the search goes through
        // its children. The cast matches the unsigned item ID to the ItemName value.
        Assert.Contains(World.FindAll<LocationSavingObject>().Find(static one => one.UniqueName == "Observed weapons")!.Object.GetInChildren<BoxTrigger>()!.items.OfType<InventoryItemBase>(),
            static item => item.ID == (uint)Weapons_OfficersSabre);
    }

    [Fact]
    public void Nobody_empties_the_locked_store_of_Old_Station_through_its_wall()
    {
        using var game = new Playthrough($"{SceneName.Abandoned_observer_station}");
        game.Wait(1);
        // ToArray takes a copy, so the loop is not disturbed if destroying an enemy changes the
        // list; the same holds for unregistering below.
        foreach (var enemy in World.FindAll<EnemyCharacterController>().ToArray()) enemy.Object.Destroy();
        var cabinet = World.FindAll<ContainerObject>().MinBy(box => Vector3.Distance(box.Position, new(9.6f, 0, 25.2f)))!;
        // With all other things unregistered, E can only mean the cabinet.
        foreach (var other in LocationSettings.Instance!.Interactables.ToArray())
            if (other != cabinet) other.UnRegister();
        // This spot and the one used at the end lie 1.5 units from the cabinet's point, at Z 26.7
        // and 23.7 on either side of 25.2. Distance alone therefore cannot explain why one works
        // and the other does not.
        game.PutHero(new(9.6f, 0, 26.7f));
        game.Wait(0.5f);
        game.Do("hold E 0.6");
        game.Wait(2);
        var hero = PlayerMainCharacterController.Instance!;
        // Searching is wrong only while he still stands beyond Z 26; had he gone round and in,
        // that would be allowed.
        Assert.False(hero.IsSearching && hero.Position.Z > 26, $"{hero.Position}: {Gathering.Clearing.Prompted}");

        game.PutHero(new(9.6f, 0, 23.7f));
        game.Wait(0.5f);
        game.Press(GameKeys.Interact);
        game.Until(() => hero.IsSearching, 3);
    }
}
