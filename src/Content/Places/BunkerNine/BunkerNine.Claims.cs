using static Kestrin.Holdfast.ItemName;
using static Tavrel.Content.Loot.Containers;

namespace Tavrel.Content.Places;

/// <summary>
/// What the archive keeps locked, and how one gets at it: the radio's word of the day opens the clerks' strongbox, the card in it opens the claims
/// store, and the number of a policy that was torn up opens the herbs.
/// </summary>
internal sealed partial class BunkerNine
{
    private const string HerbDoor = "BunkerHerbsUnlocked";

    private static readonly Vector3 deskA = new(-9.6f, 0, 7.6f), deskB = new(8.4f, 0, 7.6f);

    private static void Claims(Site site, House house)
    {
        site.Strongbox(31.4f, 3.4f, "Clerks' strongbox", code: "", "CodePad/Hint_Word", turn: 270).Holding((Resources_BunkerKeyCard, 1))
            .Add<WordOfTheDay>();

        house.DarknessBehind(house.Doorways[0], within: new(25, 8));
        Doors.Locked(house.Doorways[0], "Claims store", Resources_BunkerKeyCard);
        site.Reserve(new(25, 8), 2.8f);
        site.Container(WeaponCase, 23, 9.2f, "Claims store arms", tier: 5);
        site.Container(SupplyCrate, 25, 9.1f, "Claims store goods", tier: 5);
        site.Container(MedicineCabinet, 27.2f, 9.2f, "Claims store medicine", tier: 5);
        site.Lamp(25, 2.1f, 8, tungsten, 5);
        site.Put(claimsStore, 22.3f, 5.4f, 180).WithRemarks("Verb/Read", "ClaimsStore");

        site.Put(Stock.Table, 28, -4.4f).HasTorn(TornPolicy, "Torn policy", lift: 0.82f);
        site.Put(certificate, 20.3f, 4, 90).WithRemarks("Verb/Read", "Certificate");
    }

    /// <summary>Two leaves of steel. The number comes from whoever puts the policy together.</summary>
    private static void HerbRoom(Site site, House house)
    {
        var door = house.Doorways[1];
        site.Bunker(door, HerbDoor, house.DarknessBehind(door, within: new(-26, 1)));
        site.Keypad(new(-19.2f, 3.4f), 180, PolicyNumber, "CodeLock/Note_Policy").Sends(HerbDoor);
    }

    /// <summary>One file, which is always at the other desk.</summary>
    private static void Carrier(Site site)
    {
        site.Put(Stock.FilingCabinets, deskA.X - 1.2f, deskA.Z, 90);
        site.Put(Stock.FilingCabinets, deskB.X + 1.2f, deskB.Z, 270);
        var clerk = Staff.Posed(Trade.Clerk, deskA, 90, Gaits.Walk).Into(site.Ground);
        clerk.Name = "Clerk with a file";
        clerk.Need<Creature>().AtPeace().Manner += Hold;
        clerk.Need<ClipPlayer>().Add(Postures.Crossed, Carries.Standing);
        clerk.Part("File", file).LocalPosition = new(0, 1.02f, 0.32f);
        clerk.Mark<MapMarkerTimelineNPC>(MarkerKind.Friend).UpgrateRotation = true;
        clerk.Add<Carries>();
        clerk.WithRemarks("Verb/Look", "ClerkWithAFile", reach: 1.8f);
    }

    /// <summary>Both arms under what he carries, whatever his legs do.</summary>
    private static void Hold(Pose pose)
    {
        (pose[Bone.ArmL], pose[Bone.ArmR], pose[Bone.ElbowL], pose[Bone.ElbowR]) = ((26, 2, -16), (26, 2, -16), 66, 66);
        pose[Bone.Chest] = -4;
    }

    /// <summary>The strongbox obeys the word that was last read out on the radio.</summary>
    private sealed class WordOfTheDay : Component
    {
        protected override void Started() => Object.Need<PasswordContainerObject>().password =
            RadioMessage.GetGeneretedKeyword() is { Length: > 0 } heard ? heard : RadioMessage.GenereteKeyword();
    }

    /// <summary>From A to B, and back. Since the steps in the north have stopped he sometimes stands still on the way.</summary>
    private sealed class Carries : Component
    {
        public const string Standing = "standing";
        private const float Speed = 0.9f, SecondsAtDesk = 5, SecondsToListen = 6;

        protected override void Started() => StartRoutine(Carry());

        private IEnumerator<Wait> Carry()
        {
            var clips = Object.Need<ClipPlayer>();
            for (bool toB = true;; toB = !toB)
            {
                var (from, to) = toB ? (deskA, deskB) : (deskB, deskA);
                Object.Rotation = Euler.Of(toB ? 90 : 270);
                clips.Play(Gaits.Walk.Name);
                bool listens = Mutant_Bunker01_Fight.bossDead;
                while (Vector3.Distance(Position, to) > Speed * GameTime.Delta)
                {
                    Position += Vector3.Normalize(to - Position) * (Speed * GameTime.Delta);
                    if (listens && Vector3.Distance(Position, from) > Vector3.Distance(Position, to))
                    {
                        listens = false;
                        clips.Play(Standing);
                        yield return Wait.Seconds(SecondsToListen);
                        clips.Play(Gaits.Walk.Name);
                    }
                    yield return Wait.Frame;
                }
                Position = to;
                clips.Play(Standing);
                yield return Wait.Seconds(SecondsAtDesk);
            }
        }
    }
}
