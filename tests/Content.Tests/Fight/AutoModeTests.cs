/*
 * Checks when auto mode starts, when it ends and when the sign with its key appears beside the
 * hero. Tests switch it with the Auto key and then follow AutoFlag, the sign and the messages.
 * Enemies or stones set out beforehand decide what he turns to by himself.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Tests.Fight;

public sealed class AutoModeTests : InTheRing
{
    [Fact]
    public void Auto_mode_doesnt_begin_in_mid_blow_and_says_so()
    {
        Dummy(1);
        int said = Status.Instance!.QuestMessagesAdded;
        game.Press(GameKeys.Attack);
        game.Press(GameKeys.Auto);
        Assert.False(Hero.AutoFlag);
        // The refusal adds one message. The count stays the same after the second press, so a
        // start that succeeds adds none.
        Assert.Equal(said + 1, Status.Instance.QuestMessagesAdded);
        UntilIdle(2);
        game.Press(GameKeys.Auto);
        Assert.True(Hero.AutoFlag);
        Assert.Equal(said + 1, Status.Instance.QuestMessagesAdded);
    }

    [Fact]
    public void Auto_mode_ends_and_says_so_where_he_cant_get_to_whom_he_sees()
    {
        var foe = Dummy(5);
        // The agent is switched off first, so that the body can be put where no path leads.
        foe.navAgent.Enabled = false;
        foe.Object.Position = new(0, 0, 50); // beyond the edge of the meadow
        game.Press(GameKeys.Auto);
        game.Until(static () => !Hero.AutoFlag && Status.Instance!.ItemFeed!.Lines.Any(), 2);
        Assert.Equal(foe.StartHealth, foe.Health);
    }

    [Fact]
    public void Whom_a_blow_throws_out_of_auto_mode_its_key_stands_beside_until_he_does_anything()
    {
        Dummy(3).movementController!.isHunting = true;
        var sign = Status.Instance!.AutoSign!;
        game.Press(GameKeys.Auto);
        game.Wait(0.1f);
        // Strong enough to throw him out of the mode. The sign then has to outlast the 2 s of
        // idling and go only when he acts.
        Hero.ApplyForce(-Vector3.UnitZ, 300);
        game.Until(() => sign.IsActive, 4);
        Assert.False(Hero.AutoFlag);
        Assert.True(IsIdle);
        game.Wait(2);
        Assert.True(sign.IsActive);
        game.Press(GameKeys.Auto);
        Assert.True(Hero.AutoFlag);
        game.Wait(0.1f);
        Assert.False(sign.IsActive);
    }

    [Fact]
    public void Whoever_was_told_to_fight_in_mid_blow_has_the_key_beside_him_once_he_stands()
    {
        Dummy(1).movementController!.isHunting = true;
        var sign = Status.Instance!.AutoSign!;
        game.Press(GameKeys.Attack);
        game.Press(GameKeys.Auto);
        UntilIdle(2);
        // The press refused in mid-blow is remembered: the sign appears once he is idle, and goes
        // after the next attack.
        game.Until(() => sign.IsActive, 0.1f);
        Assert.Single(Blows);
        game.Press(GameKeys.Attack);
        UntilIdle(2);
        Assert.False(sign.IsActive);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void By_himself_he_calls_on_his_way_to_somebody_strong_or_to_a_stone_before_him(bool hasStone)
    {
        var sign = Status.Instance!.AutoSign!;
        var strong = Dummy(14);
        strong.movementController!.isHunting = false;
        // Without a second stone, beside is the same object as far, so the later check expects it
        // gone. With one, the stone near the strong enemy must remain.
        SceneObject far = Stone(-8), beside = hasStone ? Stone(12) : far;
        game.Press(GameKeys.Auto);
        game.Wait(0.5f);
        Assert.False(sign.IsActive);
        game.Until(() => far.IsDestroyed, 6);
        game.Until(() => sign.IsActive, 1);
        Assert.Equal(!hasStone, beside.IsDestroyed);
        Assert.True(Hero.GapTo(strong) > 10);
        game.Press(GameKeys.Auto);
        game.Wait(0.1f);
        Assert.False(sign.IsActive);

        static SceneObject Stone(float z) => Catalogue.Template(Gatherables.Stones)!.Copy(new Vector3(0, 0, z));
    }

    [Fact]
    public void Whoever_is_dying_in_auto_mode_has_its_key_beside_him()
    {
        Dummy(3).movementController!.isHunting = true;
        game.Press(GameKeys.Auto);
        game.Wait(0.1f);
        Assert.False(Status.Instance!.AutoSign!.IsActive);
        // Takes all but 20 of his health: low enough for the sign, yet he lives and the mode stays
        // on.
        Hero.TakeDamage(Hero.Health - 20, DamageType.None);
        game.Until(static () => Status.Instance!.AutoSign!.IsActive, 1);
        Assert.True(Hero.AutoFlag);
    }

    [Fact]
    public void Auto_mode_gathers_first_then_clears_the_place_and_ends_by_itself()
    {
        Wear(Weapons_Pistol);
        var near = Enemy(12);
        var far = Enemy(-25);
        Catalogue.Template(Gatherables.Stones)!.Copy(new Vector3(3, 0, 0));
        game.Press(GameKeys.Auto);
        game.Until(() => InventoryManager.GetItemInventory().Length > 0, 5);
        // The stones are in the bag before the first shot, although an enemy stands only 12 units
        // away.
        Assert.Empty(Blows);
        // He has to end the mode himself; no key is pressed after the start.
        game.Until(() => !Hero.AutoFlag, 60);
        Assert.Equal(0, near.Health);
        Assert.Equal(0, far.Health);
        UntilIdle(2);
    }
}
