/*
 * Checks particles from emission to their end: ParticleQueue.Emit queues them without knowing who
 * takes them, and ParticleLife.Update brings them into Alive and ages them.
 */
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
        // Rain is 0 above, so nothing but the 30 stains is alive.
        Assert.Equal(30, life.Alive.Count);
        Assert.All(life.Alive, static stain => Assert.Equal(Ground, stain.Place.Y));
    }

    [Fact]
    public void Slow_motion_holds_no_flash_before_the_one_it_shines_on()
    {
        const float Picture = 0.03f;
        World.Begin(1);
        var life = new ParticleLife();
        var spark = ParticleStyle.Spark with { Life = 0.08f };
        ParticleQueue.Emit(spark with { IsFlash = true }, default);
        ParticleQueue.Emit(spark, default);
        GameTime.Slow(1, 0.01f);
        // Five pictures last 0.15 s, longer than the life of 0.08. The spark survives because it
        // ages by the slowed Delta, while the flash must be gone all the same.
        for (int i = 0; i < 5; i++)
        {
            World.Advance(Picture);
            life.Update(GameTime.Delta, focus: default, rain: 0);
        }
        Assert.False(Assert.Single(life.Alive).Kind.IsFlash);
    }
}
