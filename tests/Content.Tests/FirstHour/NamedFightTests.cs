using Tavrel.Content.Tests.Fight;
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Tests.FirstHour;

/// <summary>What the large fights of the first days cost a hero with what he has found by then.</summary>
public class NamedFightTests
{
    private static readonly ItemName[] clothes = [Clothes_ReinforcedTshirt, Clothes_ReinforcedJeans, Clothes_BootsReinforced, Clothes_FootballHelmet];

    [Theory, InlineData(true, 40, 100), InlineData(false, 0, 12)]
    public void At_Fall_Point_even_a_flare_gun_doesnt_spare_whoever_only_holds_the_key(bool holds, int least, int most) =>
        Assert.InRange(Mean(seed => Lost("New_Main_08_FallPoint", "Passengers", SceneName.Event_FallPoint, new(10, 0, 2.4f), seed, holds,
            flares: holds ? 5 : 1)), least, most);

    [Theory, InlineData(true, 50, 160), InlineData(false, 0, 40)]
    public void At_the_cage_a_held_key_costs_most_of_his_health(bool holds, int least, int most) =>
        Assert.InRange(Mean(seed => Lost("Main_adv_HuntTheHunters_I", "KillTheWaveOfKadavrs", SceneName.LevelJungleEasy, new(-27, 0, 22.5f), seed, holds), fights: 8),
            least, most);

    /// <summary>He is met with 140 health and more armour, so it costs a quarter less than here.</summary>
    [Theory, InlineData(Weapons_AnvilHammer, true, 100, 300), InlineData(Weapons_AnvilHammer, false, 0, 80),
        InlineData(Weapons_AK74, true, 100, 300), InlineData(Weapons_AK74, false, 0, 30)]
    public void Hobbs_costs_whoever_only_holds_the_key_most_of_his_health(ItemName weapon, bool holds, int least, int most) =>
        Assert.InRange(Mean(seed => Lost("Main_Lost", "KillRebel", SceneName.Hospital, new(0, 0, 29), seed, holds, gear:
            [weapon, Clothes_AssaultBodyArmor, Clothes_AssaultPants, Clothes_AssaultBoots, Clothes_AssaultHelmet]), fights: 6), least, most);

    private static double Mean(Func<int, int> fight, int fights = 3) => Enumerable.Range(1, fights).Average(fight);

    /// <summary>He is healed at once, so that also a lost fight shows its whole price.</summary>
    /// <param name="holds">Whether he holds the key all the time, or steps out of the blows.</param>
    /// <param name="gear">None for that of the first days.</param>
    /// <param name="flares">So many shots he fires before he draws his sword.</param>
    private static int Lost(string id, string step, SceneName scene, Vector3 at, int seed, bool holds, int flares = 0, ItemName[]? gear = null)
    {
        using var game = Outfitter.Begin(id, step, seed);
        foreach (var thing in gear ?? [.. clothes, Weapons_HomemadeSword]) Playthrough.Wear(thing);
        game.Restart(scene.ToString());
        game.Wait(1);
        foreach (var own in World.FindAll<EnemyCharacterController>().Where(one => one.QuestName != id).ToArray()) own.Object.Destroy();
        game.PutHero(at);
        if (flares > 0) Playthrough.Wear(Weapons_FlareGun);
        int wounds = 0;
        var hero = PlayerMainCharacterController.Instance!;
        hero.OnWounded += (damage, _) => wounds += damage;
        hero.OnDamageDealtTotal += (_, _, _, _) =>
        {
            if (--flares == 0) Playthrough.Wear(Weapons_HomemadeSword);
        };

        EnemyCharacterController[] known = [];
        Fencer? fencer = null;
        var fight = QuestBook.Find(id)!.Running!.GetNode(step)!;
        game.Until(() =>
        {
            GameManager.Instance!.SaveHP(100);
            var foes = World.FindAll<EnemyCharacterController>().FindAll(one => !one.IsDead && one.QuestName == id).ToArray();
            if (!foes.SequenceEqual(known)) fencer = new(game, known = foes);
            if (QuestAlertUI.Instance!.IsVisible) QuestAlertUI.Instance.Next();
            else if (holds && GameTime.Now % 3 < 2.9) Controls.Press(Controls.Actions[GameKeys.Attack][0]);
            else if (holds) Controls.ReleaseAll(); // what was pressed during a talk means nothing after it
            else if (Array.Exists(foes, static foe => foe.DistanceToPlayer is > 0 and < 9)) fencer!.Decide();
            return fight.State != QuestNodeState.Active;
        }, 60);
        return wounds;
    }
}
