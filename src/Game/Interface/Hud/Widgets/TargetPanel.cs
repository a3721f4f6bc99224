using Tavrel.Game.Characters;

namespace Tavrel.Game.Interface;

/// <summary>
/// The name, the class, the level, the health and the armour of the enemy at whom the hero aims. It goes with his death. While it makes way for those who stand
/// under it, and while nobody can aim at him, his name and health are over his head.
/// </summary>
public sealed class TargetPanel : Component
{
    private BaseCharacterController? shown;
    private int health, armour;
    private WoundBar? overHead;

    public Label nameLine = null!, classLine = null!, levelLine = null!, armourLine = null!, textHpEnemy = null!;
    public Gauge sliderHpEnemy = null!;
    public TargetBrackets brackets = null!;

    /// <summary>The small bars of the enemies that the hero aimed at before.</summary>
    public WoundBar[] woundBars = [];

    public void Show(BaseCharacterController? enemy)
    {
        if (enemy == null || enemy.IsDead) enemy = null;
        if (ReferenceEquals(enemy, shown)) return;
        ShowOverHead(false);
        foreach (var bar in woundBars.Where(bar => bar.Thing == enemy?.Object)) bar.Hide();
        if (shown != null && !shown.IsDead && shown.Health < shown.StartHealth)
            Array.Find(woundBars, bar => bar.Thing == null)?.Show(shown, shown.Object.Tag == FromBelowAttack.Below ? nameLine.Text : "");
        shown = enemy;
        Object.SetActive(false); // or the bar would show the last one's health as lost
        brackets.Show(enemy?.Object);
        if (enemy is null) return;

        var kinds = enemy.Classifications.Take(enemy.ShowingClassificationsCount).Select(kind => Translations.Find("Classification/" + kind));
        nameLine.Text = (enemy as EnemyCharacterController)?.KindName ?? enemy.Name;
        classLine.Text = string.Join(" · ", kinds.OfType<string>());
        levelLine.Text = (enemy as EnemyCharacterController)?.EnemyLevel.Trim() is { Length: > 0 } level ? $"{Translations.Find("DefaultPattern/LVL")} {level}" : "";
        ShowHealth(enemy);
        ShowArmour(enemy);
        Object.SetActive(true);
    }

    protected override void LateFrame()
    {
        if (shown == null || shown.IsDead) Show(null);
        else
        {
            if (shown.Health != health) ShowHealth(shown);
            if (ArmourOf(shown) != armour) ShowArmour(shown); // some lose theirs for a while
            ShowOverHead(Object.Get<ElementGroup>() is { Opacity: < .5f });
        }
    }

    private void ShowOverHead(bool isShown)
    {
        if (overHead is { Thing: null }) overHead = null; // it has hidden itself, far away
        if (isShown == overHead is not null) return;
        overHead?.Hide();
        overHead = isShown ? Array.Find(woundBars, static bar => bar.Thing == null) : null;
        overHead?.Show(shown!, nameLine.Text);
    }

    private static int ArmourOf(BaseCharacterController enemy) => (enemy as EnemyCharacterController)?.ShownArmor ?? 0;

    private void ShowArmour(BaseCharacterController enemy)
    {
        armour = ArmourOf(enemy);
        armourLine.Text = armour > 0 ? Translations.Fill(Translations.Format("Hud/EnemyArmour"), ("percent", armour)) : "";
    }

    private void ShowHealth(BaseCharacterController enemy)
    {
        health = enemy.Health;
        sliderHpEnemy.Max = enemy.StartHealth;
        sliderHpEnemy.Value = health;
        textHpEnemy.Text = $"{health}/{enemy.StartHealth}";
    }
}
