using Tavrel.Content.Sites;

namespace Tavrel.Bench;

/// <summary>A picture of a talk with everybody who can speak in a place, as the game's own camera sees it, and what is wrong with it. The hero is some steps off when it begins.</summary>
internal static class TalkSheet
{
    private const float Frame = 1 / 30f, SecondsToSettle = 4, ApproachFrom = 5;
    private const int MostPages = 12, SecondsToBegin = 40, SecondsToWalk = 8;

    /// <param name="words">
    /// Scenes, an hour such as "19.5h", a quest's step as in "Side_LostHat@Find", which is then active, "+Side_LostHat" for an earlier quest that is
    /// done by then, points such as "12,-4" at which the radio speaks, and "aloud" if the hero speaks there instead.
    /// </param>
    public static void Draw(string[] words)
    {
        using var studio = new Studio(960, 540);
        string[] step = Array.Find(words, word => word.Contains('@'))?.Split('@') ?? [];
        string? hour = Array.Find(words, word => word.EndsWith('h') && char.IsDigit(word[0]));
        foreach (string scene in words.Where(static word => !word.Contains('@') && !word.Contains(',') && !char.IsDigit(word[0]) && word[0] != '+' && word != "aloud"))
        {
            PlaceSheets.Enter(scene, () =>
            {
                PlayerPrefsX.SetBool(FirstSight.KeyOf(GameManager.Scenes.FirstOrDefault(known => known.Value == scene).Key), true);
                if (step is [var quest, var node]) PlaceSheets.ComeTo(quest, node, words.Where(static word => word[0] == '+').Select(static word => word[1..]));
            });
            for (int second = 0; second < SecondsToBegin && (!PlayerMainCharacterController.IsInPlace || CutScene.IsPlaying); second++) Wait(1);
            if (hour != null) PlaceSheets.SetHour(World.Find<Daylight>()!, float.Parse(hour[..^1]));
            foreach (var enemy in World.FindAll<EnemyMovementController>()) enemy.NoticesNobodyUntil = double.PositiveInfinity;
            var hero = PlayerMainCharacterController.Instance!;
            var arrival = hero.Position;
            foreach (string[] at in words.Select(word => word.Split(',')).Where(parts => parts.Length == 2))
                Talk(words.Contains("aloud") ? TypeCharacter.Hero : TypeCharacter.Rick, Highest(float.Parse(at[0]), float.Parse(at[1])), "");
            HashSet<TypeCharacter> heard = [];
            foreach (var person in World.FindAll<ISpeaker>().ToArray())
            {
                var who = Enum.GetValues<TypeCharacter>().FirstOrDefault(type => type != TypeCharacter.Hero && person.IsKnownAs(type));
                if (!heard.Add(who)) continue;
                if (!NavQuery.Nearest(person.Position, 4, out var beside)) continue;
                var way = Vector3.Normalize((arrival - person.Position) with { Y = 0 });
                bool isFree = NavQuery.Nearest(person.Position + way * ApproachFrom, 2, out var stand) && NavQuery.Find(stand, beside, new());
                if (!isFree) stand = beside; // from behind a wall he would hear nobody
                Talk(who, stand, $"({person.Position.X:0}, {person.Position.Z:0})", (person as Component)?.Object.Get<InteractionObject>());
            }

            // Whoever can be addressed is, with what he says then.
            void Talk(TypeCharacter who, Vector3 stand, string where, InteractionObject? person = null)
            {
                hero.navAgent.Warp(stand);
                Wait(1);
                HearOut(); // somebody may have called him first
                if (person is { CanInteract: true })
                {
                    hero.interactionTarget = person.Object;
                    hero.Interact();
                    hero.StopInteract();
                    for (int i = 0; i < SecondsToWalk && !QuestWindows.IsTalk; i++) Wait(1);
                }
                if (!QuestWindows.IsTalk)
                {
                    var page = new BodyContent($"<{who}>There is much to say about the ferry, the post and the weather.");
                    QuestAlertUI.Instance!.ShowAlert("", [page, page, page, page]);
                }
                for (int second = 0; second < SecondsToBegin && !QuestAlertUI.Instance!.IsVisible; second++) Wait(1); // calls wait for a quiet moment, and all for the end of what is said in passing
                Wait(SecondsToSettle);
                studio.LetSmokeRise(seconds: 1);
                string seen = QuestAlertUI.Instance!.IsVisible ? Faults(hero) : "silent";
                Console.WriteLine($"{scene}\t{who}\t{where}\t{seen}");
                studio.Shoot($"{who} {where} {seen}");
                HearOut();
            }
            studio.Save($"artifacts/talks/{scene}.jpg", 3);
        }
    }

    /// <summary>On the floor of a house that stands on posts, not on the ground under it.</summary>
    private static Vector3 Highest(float x, float z)
    {
        const float Floor = 1.2f;
        return NavQuery.Nearest(new(x, Floor, z), Floor / 2, out var place) ? place : new(x, 0, z);
    }

    /// <summary>What keeps the picture of a talk from being a good one: both are to be seen side by side, large enough, and with nobody else about them.</summary>
    private static string Faults(PlayerMainCharacterController hero)
    {
        const float Smallest = 0.2f, Body = 0.05f, Overlap = 0.02f;
        if (TalkStance.Partner is not Component { Object: var other }) return "";
        var (one, another) = (Box(hero.Position), Box(other.Position));
        List<string> found = [];
        if (MathF.Min(one.Height, another.Height) < Smallest) found.Add($"small {MathF.Min(one.Height, another.Height):0.00}");
        if (MathF.Abs(one.At.X - another.At.X) < Body) found.Add("one behind the other");
        if (Vector3.Distance(hero.Position, other.Position) > 2) found.Add($"apart {Vector3.Distance(hero.Position, other.Position):0.0}");
        if (Vector3.Dot(hero.Object.Forward, Vector3.Normalize((Camera.Main!.Position - hero.Position) with { Y = 0 })) < -0.6f) found.Add("his back");
        foreach (var body in World.FindAll<Creature>())
        {
            if (body.Fade > 0.5f || body.Object.IsWithin(hero.Object) || body.Object.IsWithin(other)) continue;
            var third = Box(body.Position);
            float left = MathF.Min(one.At.X, another.At.X) - Overlap, right = MathF.Max(one.At.X, another.At.X) + Overlap;
            if (third.At.X > left && third.At.X < right && MathF.Abs(third.At.Y - (one.At.Y + another.At.Y) / 2) < one.Height) found.Add($"{body.Object.Name} between");
        }
        return string.Join(", ", found);

        static (Vector2 At, float Height) Box(Vector3 place)
        {
            Vector2 feet = Camera.Main!.ToView(place), head = Camera.Main.ToView(place + Vector3.UnitY * Lens.Person);
            return (new(feet.X, feet.Y), head.Y - feet.Y);
        }
    }

    private static void HearOut()
    {
        for (int tap = 0; tap < MostPages && QuestWindows.IsAnyVisible; tap++)
        {
            QuestAlertUI.Instance!.Next();
            Wait(1);
        }
    }

    private static void Wait(float seconds)
    {
        for (; seconds > 0; seconds -= Frame) World.Advance(Frame);
    }
}
