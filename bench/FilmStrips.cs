using Tavrel.Content.Enemies;
using Tavrel.Content.Sites;

namespace Tavrel.Bench;

/// <summary>A picture for each second of a quest's films, as the game's own camera sees it, with the words that stand under it then.</summary>
internal static class FilmStrips
{
    private const float Frame = 1 / 30f;
    private const int FramesBetween = 30, MostPictures = 30, FramesToWait = 1500, FramesBetweenTaps = 40, FramesOfATap = 4;

    private static string Caption => World.FindObject("Caption")?.Get<Label>()?.Text ?? "";

    /// <param name="words">
    /// A scene, and a quest's step as in "Side_LostHat@Find", which is then active. A point such as "12,-4" for the hero, an hour such as "19.5h", and
    /// messages such as "!PlaneHasGoneRound" with which it begins. With "won", whoever comes for the hero falls beside him, and with
    /// "deadNightGuest" one of that breed lies there from the start.
    /// </param>
    public static void Draw(string[] words)
    {
        string scene = words[0];
        string[] step = words[1].Split('@');
        using var studio = new Studio(800, 450);
        PlaceSheets.Enter(scene, () =>
        {
            PlayerPrefsX.SetBool(FirstSight.KeyOf(GameManager.Scenes.First(known => known.Value == scene).Key), true);
            PlaceSheets.ComeTo(step[0], step[1]);
        });
        if (Array.Find(words, word => word.EndsWith('h') && char.IsDigit(word[0])) is { } hour) PlaceSheets.SetHour(World.Find<Daylight>()!, float.Parse(hour[..^1]));
        var hero = PlayerMainCharacterController.Instance!;
        if (Array.Find(words, word => word.Contains(','))?.Split(',') is [var x, var z]) hero.navAgent.Warp(new(float.Parse(x), 0, float.Parse(z)));
        foreach (var breed in Enum.GetValues<Breed>()) if (words.Contains("dead" + breed)) LayDown(breed);
        foreach (string message in words.Where(word => word[0] == '!')) QuestBus.Send(hero, message[1..]);

        int fallen = 0;
        while (ComesToAFilm())
        {
            for (int picture = 0; picture < MostPictures && CutScene.IsPlaying; picture++)
            {
                studio.Shoot($"{picture * FramesBetween * Frame:0} s  {Caption}");
                for (int i = 0; i < FramesBetween; i++) Step();
            }
            studio.Shoot("after it");
        }
        studio.Save($"artifacts/films/{step[0]}-{step[1]}.jpg", 3);

        void LayDown(Breed breed)
        {
            var somebody = Catalogue.Template(Bestiary.Key(breed))!.Copy(hero.Position + new Vector3(1.2f, 0, 0.6f)).Need<EnemyCharacterController>();
            for (int i = 0; i < FramesBetween; i++) World.Advance(Frame);
            somebody.TakeDamage(somebody.Health, DamageType.Hit);
            for (int i = 0; i < 2 * FramesBetween; i++) World.Advance(Frame);
        }

        bool ComesToAFilm()
        {
            for (int frame = 0; frame < FramesToWait && !CutScene.IsPlaying; frame++)
            {
                if (frame % FramesBetweenTaps == 0) Controls.Press(Key.E); // whoever speaks before it is heard out
                if (frame % FramesBetweenTaps == FramesOfATap) Controls.Release(Key.E);
                if (frame % FramesBetweenTaps == 0 && words.Contains("won")) Win();
                Step();
            }
            Controls.Release(Key.E);
            return CutScene.IsPlaying;
        }

        void Win()
        {
            foreach (var foe in World.FindAll<EnemyCharacterController>().Where(static foe => foe is { IsDead: false, Health: > 0, QuestEnemy: true }))
            {
                foe.navAgent.Warp(hero.Position + Vector3.Transform(Vector3.UnitZ * 1.6f, Euler.Of(fallen++ * 70)));
                foe.TakeDamage(foe.Health, DamageType.Hit);
            }
        }

        void Step()
        {
            World.Advance(Frame);
            studio.Draw(isSeen: false);
        }
    }
}
