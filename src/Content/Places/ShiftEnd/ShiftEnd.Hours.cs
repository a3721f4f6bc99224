namespace Tavrel.Content.Places;

/// <summary>
/// Eight men leave at six and are home at two; the back shift has the gardens meanwhile. At one the first kettle sings, by half past all nine. A
/// plate on his table seats whoever lives there, and he wants nothing more. After the end of the story they take their boots off.
/// </summary>
internal sealed partial class ShiftEnd
{
    private const float Out = 6, Home = 14, FirstKettle = 13, LastKettle = 13.5f, UntilTheyAreTakenOff = 14.4f;

    /// <summary>Of number five, for whom the neighbour has laid already.</summary>
    private const int Served = 4;

    private static readonly Vector2 mouth = new(-1.6f, 29.6f), shaft = new(1.2f, 32.2f);

    /// <summary>Where the back shift digs perfect rows, and sows nothing.</summary>
    private static readonly (Vector2 At, float Turn)[] rows =
        [(new(20.6f, 18), 180), (new(-21.6f, 5), 90), (new(20.6f, -15), 180), (new(-21, -9.6f), 90)];

    /// <summary>By the numbers on their doors, without the seventh: to number seven nobody comes home.</summary>
    private static (Vector2 At, float Turn)[] Chairs => [.. Enumerable.Range(1, 9).Where(number => number != 7)
        .Select(number => (Table(number) + new Vector2(Door(number) * 1.05f, 0), Door(number) > 0 ? 270f : 90))];

    private static float Door(int number) => number <= westSide.Length ? 1 : -1;

    private static void Hours(Site site)
    {
        var family = Crew(site, "Men of the nine cottages", Home, Out, Chairs);
        family.Rest = Postures.Seated;
        family.IsElsewhere = static () => new JournalQuest(nameof(QuestID.Main_adv_NewHope)).At("TakeOut Rebels").Holds; // they are the column
        family.AtEase = static () => QuestUtilities.IsQuestSuccessful(DangerousDelicacies.QuestId) ? barefoot : null;
        Crew(site, "Back shift", Out, Home, rows);
        foreach (var (seat, (at, _)) in Chairs.Index()) Place(site, family, seat, at);
    }

    private static Crew Crew(Site site, string name, float up, float down, (Vector2 At, float Turn)[] spots) => site.Point(name, mouth)
        .Add<Crew>(crew =>
    {
        (crew.Up, crew.Down, crew.Spots) = (up, down, spots);
        (crew.Mouth, crew.Shaft) = (mouth, shaft);
    });

    private static void Place(Site site, Crew family, int seat, Vector2 chair)
    {
        float side = chair.X < 0 ? -1 : 1;
        var place = site.Spot($"Place at table {seat}", chair + new Vector2(side * 0.7f, 0), 0, room: 0);
        place.Reusable("Verb/LayAPlace", "Thing/TheirTable", seconds: 1).IsByTheWay = true; // in the road, nobody knows of the table
        place.Add<LaidTable>(table =>
        {
            (table.Family, table.Seat) = (family, seat);
            table.Plate = place.Part("Plate", plate).Off();
            table.Boots = place.Part("Boots", boots).Off();
            table.Boots.LocalPosition = new(-side * 0.9f, 0, 0.55f);
        });
    }

    private sealed class LaidTable : EventOnApplyInteraction
    {
        public Crew Family = null!;
        public int Seat;
        public SceneObject Plate = null!, Boots = null!;

        public override void OnApply()
        {
            SoundSource.PlayAt(Audio.Clip("drawer"), Position);
            Family.LayFor(Seat);
            Show();
            Status.Instance?.AddQuestMessage("ShiftEnd/Laid");
        }

        protected override void Started()
        {
            if (Seat == Served) Family.LayFor(Seat);
            Every(0.5f, Show);
        }

        private void Show()
        {
            Plate.SetActive(Family.IsLaid(Seat));
            Boots.SetActive(Family.IsAtEase(Seat));
            Object.Need<SimpleInteractionObject>().CanInteract = !Plate.IsActiveSelf;
        }
    }

    /// <summary>The kettle tells the time to whoever listens, and the chimney tells it to the others.</summary>
    private sealed class Kettle : Component
    {
        private const float SecondsBetweenWhistles = 7;

        private static readonly ParticleStyle smoke =
            ParticleStyle.Smoke with { From = Paints.Weathered, To = Paints.Paper, SizeFrom = 0.1f, SizeTo = 0.35f, Rise = 0 };

        private ParticleEmitter chimney = null!;
        private float sings;

        public static void PutOn(SceneObject stove, SceneObject roof, int number)
        {
            stove.Add<Kettle>(kettle =>
            {
                kettle.sings = FirstKettle + (LastKettle - FirstKettle) * (number - 1) / 8;
                var pipe = new SceneObject("Flue", roof) { LocalPosition = stove.Position with { Y = 0 } };
                pipe.Shows(ShiftEnd.flue);
                kettle.chimney = pipe.Emits(smoke, 5, new(0, 4, 0), push: new(0.4f, 1.2f, 0));
            });
        }

        protected override void Started() => Every(SecondsBetweenWhistles, () =>
        {
            float hour = GameManager.Instance!.CurrentTimeOfDay * 24;
            bool isOn = hour >= sings && hour < UntilTheyAreTakenOff;
            if (isOn) SoundSource.PlayAt(Audio.Clip("kettle-whistle"), Position);
            if (isOn && !chimney.IsEmitting) chimney.Play();
            else if (!isOn) chimney.Stop();
        });
    }
}
