namespace Tavrel.Content.Places;

/// <summary>The room in the north. Until its door is opened, the Volunteer is only heard: eleven steps, a turn, eleven.</summary>
internal sealed partial class BunkerNine
{
    /// <summary>The Volunteer's room, where the beams wait, and how much of it they leave him.</summary>
    private const float West = 2, East = 24, South = 24, North = 40, BeamsWait = 2.6f, BeamsStop = 8.4f;

    private static readonly Vector2 office = new(10.8f, 12.4f);

    private static void Volunteer(Site site)
    {
        var middle = new Vector2((West + East) / 2, (South + North) / 2);
        foreach (var (x, z) in new[] { (12f, 12f), (12, 21.6f), (3, 32) }) site.Lamp(x, 2.1f, z, alarm, 8, 0.05f);
        Bulbs(site, (8, 28), (15, 28), (21, 28), (8, 36), (15, 36), (21, 36));
        site.Put(quiet, 9.6f, 9.5f).WithRemarks("Verb/Read", "Quiet");
        site.Put(Stock.Bunk, 4, 38.2f, 90);
        site.Put(Stock.MailSacks, 22, 38.6f, 200);
        site.Put(Stock.Trolley, 17.4f, 39, 90);
        site.Put(Stock.BedScreen, 7, 39.2f);
        site.Put(Stock.FilingCabinets, 9.6f, 39.4f);
        site.Mark(wornFloor, 15.5f, 32, lift: 0.06f);
        site.Glade("Volunteer", new(13, 31), 3);
        foreach (var (number, at) in new Vector2[] { new(22.6f, 33), new(12.6f, 38.8f), new(20.6f, 25.2f) }.Index())
        {
            var letter = site.Put(pigeonhole, at.X, at.Y, number == 2 ? 0 : 180);
            letter.WithRemarks("Verb/ReadAloud", $"LetterFromHome{number + 1}", reach: 2.2f);
            letter.Need<SimpleInteractionObject>().HelpsInAFight = true;
            letter.Add<ReadAloud>();
        }

        foreach (float x in (float[])[BeamsWait, BeamsStop])
            for (float z = South + 0.9f; z < North - 0.5f; z++) site.Mark(HazardModels.Doorstep, x, z, 0);
        var fence = site.LaserFence(new(BeamsWait, middle.Y), 0, North - South - 0.6f);
        var door = Doors.Lifted(site.Point("Volunteer's doorway", new(12, South), 180), "Volunteer's door", bars, 4).Object;
        var cover = Doors.Cover(site, middle, new(East - West - 0.3f, North - South - 0.3f));
        cover.SetActive(false);
        door.Need<DoorObject>().hiddenRoomObjects = [cover];
        door.Need<DoorObject>().MaximumInteractionDistance = 2;
        door.Add<Collider>(near => { near.IsVolume = true; near.Size = new(5, 2, 5); near.Centre = Vector3.UnitY; });
        door.Add<Mutant_Bunker01_Fight>(fight =>
        {
            fight.BossObject = Bestiary.Key(Breed.Volunteer);
            fight.BossSpawnPoint = site.Point("Volunteer's place", new(17, 35), 200);
            fight.LazersObject = fence.Object;
            fight.LazerControll = fence;
            fight.LazerStartObject = site.Point("Beams wait", new(BeamsWait, middle.Y));
            fight.LazerStopObject = site.Point("Beams stop", new(BeamsStop, middle.Y));
            fight.PlaneTop = cover;
        });
        site.Point("His steps", middle).Add<Pacing>();
        SecondTry(site);
    }

    /// <summary>Somebody dead has to keep a first-aid box filled, and does. What a fallen hero left in the room lies beside it.</summary>
    private static void SecondTry(Site site)
    {
        var box = site.Container(Containers.MedicineCabinet, office.X, office.Y, "Clerk's first-aid box");
        box.GetInChildren<BoxTrigger>()!.Object.Add<ChestRestock>(restock => restock.Items =
            [(int)ItemName.Heal_FirstAidKit, (int)ItemName.Heal_Bandages, (int)ItemName.Heal_Bandages]);
        site.Point("Lost property shelf", new(office.X + 1.6f, office.Y)).Add<LostProperty>(shelf =>
        {
            shelf.IsFightOpen = () => !Mutant_Bunker01_Fight.bossDead;
            shelf.Crate = box;
            shelf.Remark = "Bunker/KeptForYou";
        });
    }

    /// <summary>Whoever reads a letter from his mother aloud has the Volunteer's whole attention, once for each letter.</summary>
    private sealed class ReadAloud : EventOnApplyInteraction
    {
        public override void OnApply()
        {
            if (World.Find<VolunteerController>() is not { IsDead: false } son) return;
            son.Listen();
            Object.Need<SimpleInteractionObject>().CanInteract = false;
        }
    }

    /// <summary>Eleven steps along the room, a turn, and eleven back, as long as he waits for somebody. Whoever has listened to them knows how he is beaten.</summary>
    private sealed class Pacing : Component
    {
        private const float SecondsAStep = 0.75f, SecondsToTurn = 1.6f;

        private static bool IsAlone => !Mutant_Bunker01_Fight.bossDead && World.Find<Mutant_Bunker01_Fight>() is not { bossController: not null };

        protected override void Started() => StartRoutine(Pace());

        private IEnumerator<Wait> Pace()
        {
            var (middle, side) = (Position, 1);
            while (IsAlone)
            {
                for (int step = 0; step < ElevenSteps.Steps && IsAlone; step++)
                {
                    SoundSource.PlayAt(Audio.Clip("step-metal"), middle + Vector3.UnitX * (side * (step - 5)));
                    yield return Wait.Seconds(SecondsAStep);
                }
                side = -side;
                if (IsAlone) yield return Wait.Seconds(SecondsToTurn);
            }
            if (!Mutant_Bunker01_Fight.bossDead) Status.Instance?.AddQuestMessage("Bunker/HowHeIsBeaten");
        }
    }
}
