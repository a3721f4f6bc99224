using Tavrel.Desktop.Scenery;

namespace Tavrel.Desktop.Tests;

public class ParticleTests
{
    [Fact]
    public void Stains_lie_on_the_ground_that_they_fall_on()
    {
        const float Ground = 0.4f;
        World.Begin(1);
        var life = new ParticleLife();
        ParticleQueue.Emit(ParticleStyle.Specks, new(0, Ground, 0), 30);
        life.Update(0.01f, focus: default, rain: 0);
        Assert.Equal(30, life.Alive.Count);
        Assert.All(life.Alive, static stain => Assert.Equal(Ground, stain.Place.Y));
    }
}
