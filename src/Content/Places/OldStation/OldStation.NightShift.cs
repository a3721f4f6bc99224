/*
 * Sets the watchman and his dog on their round, ties the lock of the store to his life, and seats
 * Mr Lamb behind the counter. NightShift does this once, with the door it is given; after that the
 * events and components carry on. The watchman's death runs GivesTheKey, while the keyhole asks
 * for itself whether he still lives. NamedAtSight speaks once and rests, and Listener slowly turns
 * the object it is on towards the player.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

/// <summary>The watchman walks round the lawn with his dog, and has the key of the store, in which somebody still sits behind the counter.</summary>
internal sealed partial class OldStation
{
    public const string Watchman = "Station watchman", Dog = "Watchman's dog";

    /// <summary>
    /// Both walkers are placed at the first point, in the south, so the round has to begin there.
    /// </summary>
    private static readonly Vector2[] round = [new(-1, -15.4f), new(13.4f, -7.6f), new(13.4f, 8.4f), new(-1, 15), new(-13.4f, 8.4f), new(-13.4f, -7.6f)];

    /// <summary>Among the clerks on the lawn he has to be known from afar.</summary>
    private static readonly CreatureModel uniform = People.Model(Cast.Storeman with
    {
        Shirt = Navy, Trousers = Navy, Wear = [Clothes.Coat, Clothes.Armband, Hats.Cap],
    });

    private static readonly Model storeSign = Lettering.Board("STORE/KEY WITH/NIGHT SHIFT", Paper, Teal);

    private static void NightShift(Site site, DoorObject store)
    {
        // The tier is at least T3, whatever the site would give; the same goes for the dog and Mr
        // Lamb.
        var watchman = Place(Bestiary.Key(Breed.Walker, site.AtLeast(Tier.T3), Trade.Storeman), round[0], Watchman, "StationWatchman");
        (watchman.Need<Creature>().Model, watchman.Need<Creature>().Tool) = (uniform, HandProps.Lantern);
        watchman.Add<LastMoment>();
        watchman.Add<NamedAtSight>().Words = "OldStation/Watchman";
        Place(Bestiary.Key(Breed.Wolf, site.AtLeast(Tier.T3)), round[0] - Vector2.UnitX * 1.8f, Dog, "WatchmansDog");
        // The walk is told its walkers by name, and Place gives them those very names.
        site.Point("Round", default).Add<WatchRound>(walk => (walk.Names, walk.Points) = ([Watchman, Dog], round));
        var keeper = watchman.Need<EnemyCharacterController>();
        keeper.OnDeath += GivesTheKey;
        var keyhole = store.Object.GetInChildren<LockpickObject>()!;
        // The key counts as had unless a living keeper is found. This holds also once his body is
        // gone, so the store cannot stay shut for want of him.
        keyhole.HasKey = () => keeper.OrNone() is not { IsDead: false };
        (keyhole.keyFits, keyhole.whereKeyIs) = ("OldStation/KeyFits", "OldStation/WhereKeyIs");
        site.Put(storeSign, 0.5f, 25.8f, 150, 0.8f).WithRemarks("Verb/Read", "StoreSign");

        // Mr Lamb was there when it was locked, and has it all in his book.
        site.Put(Stock.Counter, 5.8f, 23.2f, 90);
        site.Put(Stock.Chair, 7.9f, 23.2f, 270);
        var lamb = site.Ambush(Bestiary.Key(Breed.Walker, site.AtLeast(Tier.T3), Trade.Storeman), 7.1f, 23.2f, 270, "Mr Lamb", sits: true, within: 2.8f);
        lamb.Object.GetInChildren<EnemyCharacterController>()!.LocalizationNameKey = "MrLamb";
    }

    /// <summary>
    /// Puts the key on record, if there is a status to put it in. If his box is empty and he has a
    /// loot container, that is marked as looked through.
    /// </summary>
    private static void GivesTheKey(BaseCharacterController watchman)
    {
        Status.Instance?.AddItemInfo(Translations.Format("Thing/StoreKey"), 1, "cage-key");
        Status.Instance?.AddKey(Translations.Format("Thing/StoreKey"), Translations.Format("OldStation/StoreKey"));
        if (watchman is EnemyCharacterController { boxTrigger.IsEmpty: true, LootContainer: { } pockets }) pockets.Need<MonsterLootObject>().IsCheked = true;
    }

    /// <summary>
    /// The unique name is for finding him in the world; the other is the key of the name that is
    /// shown.
    /// </summary>
    private static SceneObject Place(string key, Vector2 at, string uniqueName, string name)
    {
        var one = Bestiary.Place(key, at.X, at.Y, 90, uniqueName);
        one.Name = uniqueName;
        one.Need<EnemyCharacterController>().LocalizationNameKey = name;
        return one;
    }

    /// <summary>Whoever comes near him is told once who that is.</summary>
    private sealed class NamedAtSight : Component
    {
        private const float Within = 11;

        public string Words = "";

        protected override void Frame()
        {
            // Nothing happens without a player or beyond the distance. The component switches
            // itself off before it speaks, so the words come once at most. If he is already dead
            // by then, it goes quiet without a word.
            if (PlayerMainCharacterController.Instance is not { } hero || Vector3.Distance(hero.Position, Position) > Within) return;
            Enabled = false;
            if (!Object.Need<EnemyCharacterController>().IsDead) Status.Instance?.AddQuestMessage(Words);
        }
    }

    /// <summary>The great dish follows whoever walks on the lawn. It is in no hurry.</summary>
    private sealed class Listener : Component
    {
        private const float Hears = 26, DegreesASecond = 16, Content = 2;

        private bool turns;

        protected override void Frame()
        {
            if (PlayerMainCharacterController.Instance is not { } hero || Vector3.Distance(hero.Position, Position) > Hears) return;
            float off = Euler.Between(Object.Yaw, Euler.Yaw(hero.Position - Position));
            // A dish at rest stirs at 10 degrees off, but one that turns goes on until it is
            // within 1. The gap keeps it from twitching after small steps. At 60 degrees off it
            // turns for about 3.7 seconds, if the player stands still.
            if (MathF.Abs(off) < (turns ? Content / 2 : 5 * Content))
            {
                turns = false;
                return;
            }
            // The lever sounds at the start of a turn. A player who walks out of hearing leaves
            // turns set, so a turn taken up again later makes no second sound.
            if (!turns) SoundSource.PlayAt(Audio.Clip("lever"), Position, 0.6f);
            turns = true;
            // The step is held to what 16 degrees a second allow for this frame, and a smaller
            // rest is taken whole, so it does not swing past.
            Object.Yaw += Math.Clamp(off, -DegreesASecond * GameTime.Delta, DegreesASecond * GameTime.Delta);
        }
    }
}
