/*
 * Builds the small scenes in which the hero's use key is tested, from a line of text such as
 * "crate 0 1.2, sticks 2 0". Among reads each entry twice: one Put furnishes the site before play
 * begins, the other brings in plants, companions and bodies once the game runs. Each ignores the
 * kinds that belong to the other. Crates carry their kind as their name, and by that name Among
 * marks them at the end as searched, refilled, wanted or his own.
 */
using System.Globalization;
using static Tavrel.Content.Tests.Gathering.Clearing;

namespace Tavrel.Content.Tests.Hero;

/// <summary>Who and what stands near, and what the use key makes of it. The hero stands at the origin and looks north.</summary>
public abstract class AmongThings
{
    /// <param name="scenery">What stands where, such as "person 0 1.4, crate 0 3.2".</param>
    private protected static Playthrough Among(string scenery)
    {
        string[] things = scenery.Split(", ");
        var game = With(site =>
        {
            foreach (string thing in things) Put(site, thing);
        });
        // Things that come in during play are placed in the order written, but after everything
        // that belongs to the site.
        foreach (string thing in things) Put(game, thing);
        foreach (var box in World.FindAll<ContainerObject>())
        {
            // Searched comes first and the refill after it, so a "left" crate is one he has
            // searched and not emptied.
            if (box.Name is "emptied" or "left") box.MarkSearched();
            if (box.Name == "left") box.boxTrigger!.FillUpTo(new(ItemName.Heal_Bandages, 1));
            if (box.Name == "errand") box.IsErrand = true;
            if (box.Name == "own") box.boxTrigger!.isLoot = false;
        }
        return game;
    }

    private protected static void Put(Site site, string thing)
    {
        var (kind, x, z) = Read(thing);
        // There is no default case here or in the other Put, so a new kind must be added to one of
        // them or it places nothing.
        switch (kind)
        {
            case "person": site.Person(TypeCharacter.Johnny, x, z).Chats(); break;
            case "wanted": site.Person(TypeCharacter.Johnny, x, z).Chats().GetInChildren<InteractionObject>()!.IsErrand = true; break;
            case "bystander": site.Person(TypeCharacter.DrunkJoe, x, z).Chats(); break;
            case "neighbour": site.Person(TypeCharacter.Johnny, x, z).Listens(); break;
            case "note": site.Note(2, x, z); break;
            case "seat": site.Seat(x, z); break;
            case "fire": site.Put(Stock.Campfire, x, z).Answers("Verb/LookNamed", "Thing/CultFire"); break;
            case "bell":
                var bell = site.Put(Stock.Books[1], x, z);
                bell.Answers("Verb/Ring", "Thing/CounterBell");
                bell.Add<SendMessageOnApplyInteraction>(ring => ring.sendMessages = ["Rung"]);
                break;
            case "luggage": site.LeftLuggage(x, z, turn: 180); break;
            case "boat": site.Put(Stock.Books[1], x, z).LaidUp("Boat", reach: 1.5f); break;
            case "strongbox": site.Strongbox(x, z, "Strongbox", "4112", "CodePad/Hint_Policies"); break;
            case "lever": site.Put(Stock.Books[1], x, z).Reusable("Verb/Turn", "Thing/Books", seconds: 1); break;
            // The name is what Among later goes by, so a new variety of crate needs its kind both
            // here and there.
            case "crate" or "emptied" or "left" or "errand" or "own": site.Container(Containers.SupplyCrate, x, z, kind).Holding().Name = kind; break;
        }
    }

    /// <summary>What comes into a place on the way.</summary>
    private protected static void Put(Playthrough game, string thing)
    {
        var (kind, x, z) = Read(thing);
        switch (kind)
        {
            case "sticks": game.Grow(Gatherables.Sticks, x, z); break;
            case "tree": game.Grow(Gatherables.Hardwood, x, z); break; // he has no axe
            case "sought": game.Grow(Gatherables.Sticks, x, z).IsSought = true; break;
            case "companion": Companion(x, z); break;
            case "fallen":
                // The kit is handed over before the companion falls.
                Playthrough.Give(ItemName.Heal_FirstAidKit);
                Companion(x, z).Die();
                break;
            case "body" or "dead":
                var foe = Catalogue.Template(Bestiary.Key(Breed.Cook))!.Copy(new Vector3(x, 0, z)).Need<EnemyCharacterController>();
                foe.RollLoot();
                // Added on top of the rolled loot, so the body is sure to hold something whatever
                // the roll gives.
                foe.boxTrigger!.AddItem((int)ItemName.Resources_Rope, 1);
                game.Step();
                foe.TakeDamage(9999, DamageType.Hit);
                // These waits add up over a scene: with three "dead" entries the first has lain
                // for at least nine seconds when the last is ready.
                game.Wait(kind == "body" ? 1 : 3); // whoever lies there for long is no longer the first whom a press is for
                break;
        }
    }

    private protected static FollowerCharacterController Companion(float x, float z) =>
        Catalogue.Template(Followers.Key(TypeCharacter.Rick))!.Copy(new Vector3(x, 0, z)).Need<FollowerCharacterController>();

    private protected static (string Kind, float X, float Z) Read(string thing)
    {
        // Only the first word and the last two count: "own crate -0.8 0.8" gives ("own", -0.8,
        // 0.8), and "crate" is there for the reader. The invariant culture keeps the decimal point
        // valid on machines that write a comma.
        string[] words = thing.Split(' ');
        return (words[0], float.Parse(words[^2], CultureInfo.InvariantCulture), float.Parse(words[^1], CultureInfo.InvariantCulture));
    }

    private protected static void TalkToJohnny(Playthrough game)
    {
        game.Until(() => Prompted.StartsWith("Talk to Johnny"), 2);
        game.Press(GameKeys.Interact);
        game.Until(() => QuestWindows.IsAnyVisible, 3);
        // The condition itself presses the key each time it is asked, so the talk is clicked
        // through however many lines it has, within 5 seconds.
        game.Until(() =>
        {
            game.Press(GameKeys.Interact);
            return !QuestWindows.IsAnyVisible;
        }, 5);
    }
}
