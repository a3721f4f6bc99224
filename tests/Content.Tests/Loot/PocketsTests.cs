/*
 * Checks what fallen enemies have in their pockets and how the use key empties them. Most tests
 * stand walkers in Looter's yard, put a known item into each one's boxTrigger, let the game take a
 * step and then kill them with TakeDamage. Fallen does this for a whole group around the hero, and
 * HasSomething tells whether a body still has anything to give. The first test needs no bodies and
 * draws straight from the loot tables.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Content.Tests.Loot.Looter;

namespace Tavrel.Content.Tests.Loot;

public sealed class PocketsTests
{
    [Fact]
    public void What_bodies_have_on_them_makes_few_stacks()
    {
        const int MostKinds = 10;
        using var game = new Playthrough("LevelJungleMedium");
        string[] tables = ["Woodcutter", "Miner", "Storeman", "Clerk", "Bather", "Runner"];
        // 120 draws over six tables make 20 from each. Things that don't stack are left out, as
        // the limit is on kinds of stacks.
        var found = Enumerable.Range(0, 120).SelectMany(draw => LootTables.Of(tables[draw % tables.Length]).Draw()).Where(item => item.maxStackSize > 1);
        string[] kinds = [.. found.Select(item => item.name).Distinct()];
        Assert.True(kinds.Length <= MostKinds, string.Join(", ", kinds));
    }

    [Fact]
    public void One_key_goes_through_the_pockets_of_all_who_have_fallen()
    {
        const float Reaction = 0.4f, LongestSearch = 4;
        using var game = InYard();
        var hero = PlayerMainCharacterController.Instance!;
        var people = Fallen(game, count: 6);
        World.FindObject("SupplyCrate")!.Need<InteractionObject>().UnRegister(); // it may come before whoever lies far off
        int taps = 0;
        while (taps < 20 && people.Exists(HasSomething))
        {
            game.Press(GameKeys.Interact);
            taps++;
            // Stands in for a player who waits until there is something to press, but no longer
            // than LongestSearch. The pause after it is his reaction time.
            for (float waited = 0; waited < LongestSearch && !HasSomethingToPress(); waited += Playthrough.Frame) game.Step();
            game.Wait(Reaction);
        }
        // For six bodies this allows 6 to 12 presses: at least one for each, at most a second one
        // to take what was found.
        Assert.InRange(taps, people.Count, 2 * people.Count);

        bool HasSomethingToPress() => Window.Shown != null
            || !hero.IsSearching && hero.interactionTarget != null && hero.movementController.State == BaseMovementController.CharacterState.Idle;
    }

    [Fact]
    public void The_use_key_held_down_once_empties_the_pockets_of_all_who_have_fallen()
    {
        using var game = InYard();
        var people = Fallen(game, count: 3);
        game.Hold(GameKeys.Interact, () => !people.Exists(HasSomething), 20);
        Assert.Null(Window.Shown);
    }

    private static List<EnemyCharacterController> Fallen(Playthrough game, int count)
    {
        var hero = PlayerMainCharacterController.Instance!;
        List<EnemyCharacterController> people = [.. Enumerable.Range(0, count).Select(place =>
        {
            // Sets them one unit apart in two staggered rows: place 0 at (-2.5, 1.5) from the
            // hero, place 1 at (-1.5, 2.5).
            var person = Catalogue.Template(Bestiary.Key(Breed.Walker))!.Copy(hero.Position + new Vector3(-2.5f + place, 0, 1.5f + place % 2)).Need<EnemyCharacterController>();
            // Adding the place to the item number gives each body a different item.
            person.boxTrigger!.AddItem((int)Resources_Nails + place, 1);
            return person;
        })];
        game.Step();
        foreach (var person in people) person.TakeDamage(9999, DamageType.Hit);
        game.Wait(2);
        return people;
    }

    /// <summary>
    /// A body that is gone counts as empty, since the pattern doesn't match null.
    /// </summary>
    private static bool HasSomething(EnemyCharacterController fallen) => fallen.OrNone()?.boxTrigger is { IsEmpty: false };

    [Fact]
    public void A_body_that_still_falls_doesnt_slide_away_from_whoever_has_opened_its_pockets()
    {
        using var game = InYard();
        var person = Catalogue.Template(Bestiary.Key(Breed.Walker))!
            .Copy(PlayerMainCharacterController.Instance!.Position + new Vector3(0, 0, 1.4f)).Need<EnemyCharacterController>();
        var pockets = person.boxTrigger!;
        pockets.AddItem((int)Resources_Nails, 3);
        game.Step();
        person.TakeDamage(9999, DamageType.Hit);
        game.Wait(0.2f);
        game.Press(GameKeys.Interact);
        game.Until(() => Window.Shown == pockets, 5);
        var opened = pockets.Position;
        game.Wait(1);
        // Without this the next check would prove nothing, as a body at rest wouldn't slide
        // anyway.
        Assert.True(person.ragdollDie!.IsFalling);
        Assert.Equal(opened, pockets.Position);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Whoever_falls_next_has_something_else_on_him_while_anybody_here_has(bool isSentByATask)
    {
        using var game = InYard();
        EnemyCharacterController[] people = [.. new[] { Resources_Lens, Resources_Lens, Resources_Lens, Resources_Battery }.Select((find, place) =>
        {
            var person = Catalogue.Template(Bestiary.Key(Breed.Walker))!.Copy(new Vector3(-9 + 6 * place, 0, 14)).Need<EnemyCharacterController>();
            person.boxTrigger!.AddItem((int)find, 1);
            person.QuestEnemy = isSentByATask && place < 3;
            return person;
        })];
        game.Step();
        foreach (var person in people[..3]) person.TakeDamage(9999, DamageType.Hit);
        // The first falls with his lens. The second would repeat it, so he gets the battery of the
        // fourth, who still stands and takes the lens in exchange. For the third nobody has
        // anything else left, so he keeps his lens. The order is the same whether or not a task
        // sent him after them.
        Assert.Equal([Resources_Lens, Resources_Battery, Resources_Lens, Resources_Lens], people.Select(static person => (ItemName)person.boxTrigger!.items.OfType<InventoryItemBase>().Single().ID));
    }
}
