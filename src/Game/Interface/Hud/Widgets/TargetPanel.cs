using Tavrel.Game.Characters;
using Tavrel.Game.Hero;

namespace Tavrel.Game.Interface;

/// <summary>
/// The name, the class, the level, the health and the armour of the enemy at whom the hero aims, and how few of his blows the hero stands. It goes with his death.
/// While nobody can aim at him, his name and health are over his head.
/// </summary>
public sealed class TargetPanel : Component
{
    private const int FewBlows = 4, SomeBlows = 9;

    private BaseCharacterController? shown;
    private int health, armour;
    private (int Usual, int Fewest) blows;
    private double staysUntil;

    public Label nameLine = null!, classLine = null!, levelLine = null!, dangerLine = null!, textHpEnemy = null!;
    public Picture danger = null!;
    public Gauge sliderHpEnemy = null!;
    public TargetBrackets brackets = null!;

    /// <summary>The small bars of the enemies that the hero aimed at before.</summary>
    public WoundBar[] woundBars = [];

    public void Show(BaseCharacterController? enemy)
    {
        if (enemy == null || enemy.IsDead) enemy = null;
        if (ReferenceEquals(enemy, shown) || enemy is null && GameTime.Now < staysUntil) return;
        staysUntil = 0;
        foreach (var bar in woundBars.Where(bar => bar.Thing == enemy?.Object)) bar.Hide();
        if (shown != null && !shown.IsDead && (shown.Health < shown.FullHealth || shown.MovementController is { IsOnHunt: true }))
            Array.Find(woundBars, bar => bar.Thing == null)?.Show(shown, shown.Object.Tag == FromBelowAttack.Below ? nameLine.Text : "");
        shown = enemy;
        Object.SetActive(false); // or the bar would show the last one's health as lost
        brackets.Show(enemy?.Object);
        if (enemy is null) return;

        nameLine.Text = (enemy as EnemyCharacterController)?.KindName ?? enemy.Name;
        levelLine.Text = (enemy as EnemyCharacterController)?.EnemyLevel.Trim() is { Length: > 0 } level ? $"{Translations.Find("DefaultPattern/LVL")} {level}" : "";
        ShowHealth(enemy);
        ShowKind(enemy);
        ShowDanger(BlowsToKill(enemy));
        Object.SetActive(true);
    }

    /// <summary>Somebody with a name has fallen: it stays for so many seconds, with his last word in place of all else.</summary>
    public void ShowEnd(BaseCharacterController fallen, string words, float seconds)
    {
        if (!ReferenceEquals(fallen, shown)) return;
        staysUntil = GameTime.Now + seconds;
        brackets.Show(null);
        ShowHealth(fallen);
        nameLine.Text += $". {words}";
        (classLine.Text, levelLine.Text, dangerLine.Text, danger.Color) = ("", "", "", Palette.Dust);
    }

    /// <summary>What a gun in the hero's hand would do to that one. Whoever is too far off for it has only the corners round him.</summary>
    /// <param name="strength">A share of the gun's full harm.</param>
    public void ShowReach(BaseCharacterController? enemy, float strength)
    {
        var afar = strength == 0 ? enemy?.Object : null;
        if (shown == null && brackets.Thing != afar) brackets.Show(afar);
        brackets.Strength = brackets.Thing != null && brackets.Thing == enemy?.Object ? strength : 1;
    }

    /// <summary>Its name and health, for as long as the hero is near.</summary>
    public void ShowOver(BaseCharacterController enemy)
    {
        WoundBar? free = null;
        foreach (var bar in woundBars)
        {
            if (bar.Thing == enemy.Object) return;
            if (bar.Thing == null) free ??= bar;
        }
        free?.Show(enemy, enemy.Name);
    }

    protected override void LateFrame()
    {
        if (shown == null || shown.IsDead) Show(null);
        else
        {
            if (shown.Health != health) ShowHealth(shown);
            if (ArmourOf(shown) != armour) ShowKind(shown); // some lose theirs for a while
            if (BlowsToKill(shown) is var left && left != blows) ShowDanger(left);
        }
    }

    private static int ArmourOf(BaseCharacterController enemy) => (enemy as EnemyCharacterController)?.ShownArmor ?? 0;

    private void ShowKind(BaseCharacterController enemy)
    {
        armour = ArmourOf(enemy);
        var lines = enemy.Classifications.Take(enemy.ShowingClassificationsCount).Select(kind => Translations.Find("Classification/" + kind)).OfType<string>();
        if (enemy.Object.Get<AreaExplosionController>() != null) lines = lines.Append(Translations.Format("Hud/Bursts"));
        if (armour > 0) lines = lines.Append(Translations.Fill(Translations.Format("Hud/EnemyArmour"), ("percent", armour)));
        classLine.Text = string.Join(" · ", lines);
    }

    /// <summary>Of its common blows, and of its heaviest; none for whoever doesn't strike.</summary>
    private static (int Usual, int Fewest) BlowsToKill(BaseCharacterController enemy) =>
        enemy is EnemyCharacterController { BlowDamage: > 0 and var damage, BlowKind: var kind } striker && PlayerMainCharacterController.Instance is { } hero
            ? (hero.BlowsToDie(damage, kind), hero.BlowsToDie(striker.HeaviestDamage, kind)) : default;

    /// <summary>
    /// Says after how many hits the target would kill the hero. Its level says little of that, since it depends on his health and clothes. The number stays
    /// the same whatever is raised, so that he can go by it.
    /// </summary>
    private void ShowDanger((int Usual, int Fewest) toKill)
    {
        blows = toKill;
        dangerLine.Color = ColorOf(blows.Usual);
        danger.Color = dangerLine.Color;
        string term = blows switch
        {
            (0, _) => "",
            (1, _) => "Hud/KillsInOne",
            _ when blows.Fewest == blows.Usual => "Hud/KillsIn",
            _ => "Hud/KillsInSome",
        };
        dangerLine.Text = term.Length == 0 ? "" : Translations.Fill(Translations.Format(term), ("hits", blows.Usual), ("fewest", blows.Fewest));
    }

    /// <summary>The one scale of danger, wherever it is told in hits.</summary>
    /// <param name="blows">After so many the hero is dead; 0 for whoever doesn't strike.</param>
    public static SKColor ColorOf(int blows) => blows switch { 0 => Palette.Dust, <= FewBlows => Palette.Bad, <= SomeBlows => Palette.Amber, _ => Palette.Good };

    private void ShowHealth(BaseCharacterController enemy)
    {
        health = enemy.Health;
        sliderHpEnemy.Max = enemy.FullHealth;
        sliderHpEnemy.Value = health;
        textHpEnemy.Text = $"{health}/{enemy.FullHealth}";
    }
}
