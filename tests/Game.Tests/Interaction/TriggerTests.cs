/*
 * Checks how things are taken into use and released, in a world with one hero whose capsule volume
 * meets the ranges of the things around him. The constructor builds the hero, Thing builds a
 * trigger with its window, listener and range, and Pass moves the world on until the ranges have
 * noticed who is in them. The tests then compare the words an Ear has gathered, which show both
 * the order and the number of calls.
 */
namespace Tavrel.Game.Tests.Interaction;

public sealed class TriggerTests
{
    private sealed class Ear : Component, ITriggerCallbacks
    {
        public string Heard = "";
        /// <summary>
        /// True as the answer keeps the listeners after this one from being told.
        /// </summary>
        public bool Stops;

        public bool OnTriggerUsed(Player? player) => Hear("used ");
        public bool OnTriggerUnUsed(Player? player) => Hear("left ");

        private bool Hear(string word)
        {
            Heard += word;
            return Stops;
        }
    }

    private readonly SceneObject hero;

    public TriggerTests()
    {
        World.Begin(1);
        new SceneObject("Players").Add<PlayerManager>();
        hero = new SceneObject("Hero");
        hero.Add<Collider>(body => { body.IsVolume = true; body.Form = ColliderShape.Capsule(0.4f, 1.8f); });
        hero.Add<Player>();
    }

    [Fact]
    public void Only_one_thing_is_used_at_a_time_and_closing_its_window_ends_the_use()
    {
        var box = Thing(1);
        var stove = Thing(2);
        Pass();
        Assert.True(box.Use());
        Assert.True(box.isInUse);
        Assert.True(box.window!.isVisible);
        // Using the stove releases the box first, so its window closes and its Ear hears "left "
        // without a call to box.Use or Hide.
        Assert.True(stove.Use());
        Assert.False(box.window!.isVisible);
        Assert.True(stove.isInUse);
        Assert.Equal("used left ", box.Object.Need<Ear>().Heard);
        stove.window!.Hide();
        Assert.Null(TriggerManager.currentActiveTrigger);
        Assert.Equal("used left ", stove.Object.Need<Ear>().Heard);
    }

    [Fact]
    public void Leaving_ends_the_use_and_nothing_out_of_reach_is_used()
    {
        var box = Thing(1);
        Pass();
        var near = hero.Need<Player>().triggerHandler!;
        Assert.True(box.Use());
        Assert.True(near.selectedTrigger == box);
        // The box stands at x = 1 with a range of 3, so 30 is well outside it.
        hero.Position = new(30, 0, 0);
        Pass();
        Assert.False(box.isInUse);
        Assert.False(box.window!.isVisible);
        Assert.Empty(near.triggersInRange);
        Assert.Equal("used left ", box.Object.Need<Ear>().Heard);
        Assert.False(box.Use());
        // With this set, coming back is enough: nothing calls Use between here and the check.
        box.useWhenPlayerComesInRange = true;
        hero.Position = default;
        Pass();
        Assert.True(box.isInUse);
        box.Object.Destroy();
        Assert.True(TriggerManager.currentActiveTrigger == null);
    }

    [Fact]
    public void A_listener_can_keep_the_next_from_hearing()
    {
        var box = Thing(1);
        var last = box.Object.Add<Ear>();
        Pass();
        // Need gives the Ear that Thing added, which is asked before the one added here.
        box.Object.Need<Ear>().Stops = true;
        box.Use();
        Assert.Equal("", last.Heard);
    }

    private static Trigger Thing(float x)
    {
        var window = new SceneObject("Window").Add<UIWindow>();
        var thing = new SceneObject("Thing") { Position = new(x, 0, 0) };
        var trigger = thing.Add<Trigger>(trigger => trigger._window._window = window);
        thing.Add<Ear>();
        new SceneObject("Range", thing).Add<TriggerRangeHandler>(range => range._useRange = 3);
        return trigger;
    }

    private static void Pass()
    {
        // Five steps of 0.02 make 0.1 seconds.
        for (int i = 0; i < 5; i++) World.Advance(0.02f);
    }
}
