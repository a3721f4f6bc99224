using Tavrel.Content.Enemies;

namespace Tavrel.Bench;

/// <summary>How the hero moves while keys are held: a close picture every few frames, at the game's own angle.</summary>
internal static class MotionStrips
{
    private const float Frame = 1 / 60f, CloseUp = 5.6f, BothOfThem = 10, Middle = 0.9f;
    private const int Columns = 8;

    /// <param name="words">
    /// What he wears and holds, such as "Clothes_Jacket", and an enemy's breed. Then keys with their seconds, such as "D+W:0.4"; "-:0.4" is none, "hit:0.4" a
    /// blow that he takes, "struck:0.4" what follows when the enemy next strikes him, "strikes:0.4" when he next strikes it, and "/4" has a picture taken every four frames from then on. "scene@quest@step" before all else leads to what that step asks for, and "x,z" puts him there.
    /// </param>
    public static void Draw(string[] words)
    {
        using var studio = new Studio(256, 256);
        if (words[0].Split('@') is [var scene, var quest, var step]) PlaceSheets.Enter(scene, () => PlaceSheets.ComeTo(quest, step));
        else PlaceSheets.Enter("MobTest");
        foreach (var foe in World.FindAll<EnemyCharacterController>()) foe.Object.Destroy();
        var hero = PlayerMainCharacterController.Instance!;
        BaseCharacterController seen = hero;
        int between = 3, frames = 0;
        float time = 0;
        bool isAFight = false;
        for (int i = 0; i < 30; i++) Step();
        foreach (string word in words)
        {
            if (word.Contains('@')) continue;
            if (word[0] == '/') between = int.Parse(word[1..]);
            else if (word.Split(',') is [var x, var z]) hero.navAgent.Warp(new(float.Parse(x), 0, float.Parse(z)));
            else if (word.Split(':') is [var what, var seconds]) Play(what, float.Parse(seconds));
            else if (Enum.TryParse<Breed>(word, out var breed))
                seen = Catalogue.Template(Bestiary.Key(breed))!.Copy(hero.Position + new Vector3(2, 0, 2)).Need<EnemyCharacterController>();
            else
            {
                var name = Enum.Parse<ItemName>(word);
                InventoryManager.AddItem(name);
                InventoryManager.Find((uint)name)!.Use();
                for (int i = 0; i < 30; i++) Step();
            }
        }
        studio.Save($"artifacts/moves/{words[0].Split(':', '@')[0]}.jpg", Columns);

        void Play(string what, float seconds)
        {
            Key[] keys = what is "-" or "hit" or "struck" or "strikes" ? [] : [.. what.Split('+').Select(Enum.Parse<Key>)];
            foreach (var key in keys) Controls.Press(key);
            if (what == "hit") seen.TakeDamage(1, DamageType.Hit);
            if (what is "struck" or "strikes") AwaitABlow(what == "struck");
            for (float passed = 0; passed < seconds - Frame / 2; passed += Frame)
            {
                Step();
                time += Frame;
                if (++frames % between == 0) Shoot($"{time:0.00} {what}");
            }
            foreach (var key in keys) Controls.Release(key);
        }

        void AwaitABlow(bool atHim)
        {
            isAFight = true;
            GameManager.Instance!.SaveHP(GameManager.Instance.GetMaxHP());
            seen.Health = seen.StartHealth;
            bool hasLanded = false;
            if (!atHim) Controls.Press(Key.Space);
            hero.OnWounded += Wounded;
            for (int i = 0; i < 1200 && !hasLanded; i++)
            {
                Step();
                hasLanded |= !atHim && seen.Health < seen.StartHealth;
            }
            hero.OnWounded -= Wounded;
            if (!atHim) Controls.Release(Key.Space);

            void Wounded(int damage, DamageType kind) => hasLanded |= atHim;
        }

        void Shoot(string caption)
        {
            var camera = Camera.Main!;
            var (turn, wide) = (camera.Object.Rotation, camera.FieldOfView);
            var middle = isAFight ? Vector3.Lerp(hero.Position, seen.Position, 0.5f) : seen.Position;
            var way = middle + Vector3.UnitY * Middle - camera.Position;
            camera.Object.Angles = new(MathF.Atan2(-way.Y, (way with { Y = 0 }).Length()) / Euler.Degree, Euler.Yaw(way), 0);
            camera.FieldOfView = isAFight ? BothOfThem : CloseUp;
            studio.Shoot(caption);
            (camera.Object.Rotation, camera.FieldOfView) = (turn, wide);
        }

        void Step()
        {
            World.Advance(Frame);
            studio.Draw(isSeen: false);
        }
    }
}
