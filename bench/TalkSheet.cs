using Tavrel.Content.Sites;

namespace Tavrel.Bench;

/// <summary>A picture of a long talk with everybody who can speak in a place, as the game's own camera sees it. The hero is some steps off when it begins.</summary>
internal static class TalkSheet
{
    private const float Frame = 1 / 30f, SecondsToSettle = 4, ApproachFrom = 5;
    private const int MostPages = 12, SecondsToBegin = 40;

    /// <param name="words">
    /// Scenes, an hour such as "19.5h", a quest's step as in "Side_LostHat@Find", which is then active, points such as "12,-4" at which the
    /// radio speaks, and "aloud" if the hero speaks there instead.
    /// </param>
    public static void Draw(string[] words)
    {
        using var studio = new Studio(960, 540);
        string[] step = Array.Find(words, word => word.Contains('@'))?.Split('@') ?? [];
        string? hour = Array.Find(words, word => word.EndsWith('h') && char.IsDigit(word[0]));
        foreach (string scene in words.Where(static word => !word.Contains('@') && !word.Contains(',') && !char.IsDigit(word[0]) && word != "aloud"))
        {
            PlaceSheets.Enter(scene, () =>
            {
                PlayerPrefsX.SetBool(FirstSight.KeyOf(GameManager.Scenes.FirstOrDefault(known => known.Value == scene).Key), true);
                if (step is [var quest, var node]) PlaceSheets.ComeTo(quest, node);
            });
            if (hour != null) PlaceSheets.SetHour(World.Find<Daylight>()!, float.Parse(hour[..^1]));
            foreach (var enemy in World.FindAll<EnemyMovementController>()) enemy.NoticesNobodyUntil = double.PositiveInfinity;
            var hero = PlayerMainCharacterController.Instance!;
            var arrival = hero.Position;
            foreach (string[] at in words.Select(word => word.Split(',')).Where(parts => parts.Length == 2))
                Talk(words.Contains("aloud") ? TypeCharacter.Hero : TypeCharacter.Rick, new(float.Parse(at[0]), 0, float.Parse(at[1])), "");
            HashSet<TypeCharacter> heard = [];
            foreach (var person in World.FindAll<ISpeaker>().ToArray())
            {
                var who = Enum.GetValues<TypeCharacter>().FirstOrDefault(type => type != TypeCharacter.Hero && person.IsKnownAs(type));
                if (!heard.Add(who)) continue;
                var path = new NavPath();
                if (!NavQuery.Nearest(person.Position, 4, out var beside) || !NavQuery.Find(arrival, beside, path)) continue;
                var way = Vector3.Normalize((arrival - person.Position) with { Y = 0 });
                if (!NavQuery.Nearest(person.Position + way * ApproachFrom, 2, out var stand)) stand = beside;
                Talk(who, stand, $"({person.Position.X:0}, {person.Position.Z:0})");
            }

            void Talk(TypeCharacter who, Vector3 stand, string where)
            {
                hero.navAgent.Warp(stand);
                Wait(1);
                var page = new BodyContent($"<{who}>There is much to say about the ferry, the post and the weather.");
                QuestAlertUI.Instance!.ShowAlert("", [page, page, page, page]);
                for (int second = 0; second < SecondsToBegin && !QuestAlertUI.Instance.isShowed; second++) Wait(1); // calls wait for a quiet moment
                Wait(SecondsToSettle);
                studio.LetSmokeRise(seconds: 1);
                studio.Shoot($"{who} {where} {(QuestAlertUI.Instance.isShowed ? "" : "silent")}");
                for (int tap = 0; tap < MostPages && QuestWindows.IsAnyVisible; tap++)
                {
                    QuestAlertUI.Instance.Next();
                    Wait(1);
                }
            }
            studio.Save($"artifacts/talks/{scene}.jpg", 3);
        }
    }

    private static void Wait(float seconds)
    {
        for (; seconds > 0; seconds -= Frame) World.Advance(Frame);
    }
}
