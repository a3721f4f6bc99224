using Tavrel.Content.Sites;
using Tavrel.Game.Quests;

namespace Tavrel.Bench;

/// <summary>A picture of a long talk with everybody who can speak in a place, as the game's own camera sees it.</summary>
internal static class TalkSheet
{
    private const float Frame = 1 / 30f, SecondsToSettle = 4, ApproachFrom = 1.6f;

    /// <param name="words">Scenes, an hour such as "19.5h", and a quest's step as in "Side_LostHat@Find", which is then active.</param>
    public static void Draw(string[] words)
    {
        using var studio = new Studio(960, 540);
        string[] step = Array.Find(words, word => word.Contains('@'))?.Split('@') ?? [];
        string? hour = Array.Find(words, word => word.EndsWith('h') && char.IsDigit(word[0]));
        foreach (string scene in words.Where(word => !word.Contains('@') && !char.IsDigit(word[0])))
        {
            PlaceSheets.Enter(scene, () =>
            {
                PlayerPrefsX.SetBool(FirstSight.KeyOf(GameManager.Scenes.FirstOrDefault(known => known.Value == scene).Key), true);
                if (step is [var quest, var node]) PlaceSheets.ComeTo(quest, node);
            });
            if (hour != null) PlaceSheets.SetHour(World.Find<Daylight>()!, float.Parse(hour[..^1]));
            var hero = PlayerMainCharacterController.Instance!;
            var arrival = hero.Position;
            HashSet<TypeCharacter> heard = [];
            foreach (var person in World.FindAll<ISpeaker>().ToArray())
            {
                var who = Enum.GetValues<TypeCharacter>().FirstOrDefault(type => type != TypeCharacter.Hero && person.IsKnownAs(type));
                if (!heard.Add(who)) continue;
                var path = new NavPath();
                if (!NavQuery.Nearest(person.Position, 4, out var beside) || !NavQuery.Find(arrival, beside, path)) continue;
                var way = arrival - person.Position;
                if (!NavQuery.Nearest(person.Position + Vector3.Normalize(way with { Y = 0 }) * ApproachFrom, 2, out var stand)) stand = beside;
                hero.navAgent.Warp(stand);
                for (float time = 0; time < 1; time += Frame) World.Advance(Frame);
                QuestAlertUI.Instance!.ShowAlert("", [.. Enumerable.Range(1, 4).Select(page => new BodyContent($"<{who}>Page {page} of what there is to say about the ferry, the post and the weather."))]);
                for (float time = 0; time < SecondsToSettle; time += Frame) World.Advance(Frame);
                for (int i = 0; i < 6; i++) { World.Advance(Frame); studio.Draw(isSeen: false); }
                studio.Shoot($"{scene} {who} ({person.Position.X:0}, {person.Position.Z:0}) {(QuestAlertUI.Instance.isShowed ? "" : "silent")}");
                for (int tap = 0; tap < 12 && QuestWindows.IsAnyVisible; tap++)
                {
                    QuestAlertUI.Instance.Next();
                    for (float time = 0; time < 1; time += Frame) World.Advance(Frame);
                }
            }
            studio.Save($"artifacts/talks/{scene}.jpg", 3);
        }
    }
}
