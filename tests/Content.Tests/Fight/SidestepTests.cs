namespace Tavrel.Content.Tests.Fight;

/// <summary>What it brings to step aside from a raised blow.</summary>
public sealed class SidestepTests : InTheRing
{
    [Theory]
    [InlineData(Breed.Walker), InlineData(Breed.Crocodile), InlineData(Breed.Spitter)]
    public void A_blow_goes_where_its_sign_lay(Breed breed)
    {
        var foe = Enemy(breed == Breed.Spitter ? 4 : 1.6f, breed);
        foe.movementController!.HasTakenDamage = true;
        game.Until(() => foe.animator.StateTag == "WindUp" && foe.animator.Progress > 0.6f, 6);
        float health = State.HP;
        var stood = Hero.Position;
        var aside = Vector3.Normalize(Vector3.Cross(foe.Position - stood, Vector3.UnitY));
        game.PutHero(foe.Position + (stood - foe.Position) * 0.2f + aside * 1.4f);
        game.Until(() => foe.animator.StateTag == "Open", 2);
        game.Wait(0.4f);
        Assert.Equal(health, State.HP);
        Assert.True(Vector3.Dot(foe.Object.Forward, Euler.Direction(foe.Position, stood)) > 0.9f, "it has turned after him");
    }

    [Fact]
    public void Whoever_is_struck_while_bent_over_a_miss_stumbles_once()
    {
        var foe = Enemy(1.6f, Breed.Bruiser);
        foe.movementController!.HasTakenDamage = true;
        game.Until(() => foe.animator.StateTag == "WindUp", 6);
        game.PutHero(foe.Position + foe.Object.Forward * 4);
        game.Until(() => foe.animator.StateTag == "Open", 4);
        game.PutHero(foe.Position - foe.Object.Forward * 1.5f);
        int stumbles = 0;
        string last = "";
        game.Hold(GameKeys.Attack, () =>
        {
            string now = foe.animator.StateName;
            if (now == "Stumble" && last != now) stumbles++;
            last = now;
            return stumbles > 0 && now != "Stumble";
        }, 6);
        Assert.Equal(1, stumbles);
        Assert.True(Blows.Count > 1, $"{Blows.Count} blows in the meantime");
    }
}
