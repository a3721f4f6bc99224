namespace Tavrel.Content.Enemies;

/// <summary>Whoever is hurt comes on much faster for a moment. This is no attack, but hears of wounds as attacks do.</summary>
internal sealed class Scrabble : SpecialAttackController
{
    private const float Haste = 5, Seconds = 0.9f;

    private float left;

    public override bool CanPerformAttack() => false;
    public override void PerformAttack() { }

    public override void Hurt(int damage, DamageType kind)
    {
        if (left <= 0) Hasten(Haste);
        left = Seconds;
        FightLessons.Tell("Hint_Scrabble", "Fight/Scrabble");
    }

    protected override void Frame()
    {
        base.Frame();
        if (left > 0 && (left -= GameTime.Delta) <= 0) Hasten(1 / Haste);
    }

    private void Hasten(float factor)
    {
        var legs = characterController.movementController!;
        legs.SetPace(legs.MovingSpeedMultiplayer * factor);
    }
}
