/*
 * Checks in a fresh playthrough per case how bodies look beside the hurt: a fallen enemy fades out
 * while a talk is on if he lies too close, and a hurt person is sitting as soon as he appears.
 */
namespace Tavrel.Content.Tests.Npcs;

public class StageTests
{
    /// <summary>
    /// At 0.8 m the body has to be gone from sight (fade 1), at 5 m it stays (fade 0).
    /// </summary>
    [Theory, InlineData(0.8f, 1), InlineData(5, 0)]
    public void Who_has_fallen_against_somebody_who_lies_there_is_not_seen_during_a_talk(float apart, float fade)
    {
        using var game = new Playthrough();
        var hero = PlayerMainCharacterController.Instance!;
        var hurt = Npc.Person(TypeCharacter.MarineWounded, hero.Position + 3 * Vector3.UnitX, bearing: Bearing.Hurt);
        var fallen = Catalogue.Template(Bestiary.Key(Breed.Walker))!.Copy(hurt.Position + apart * Vector3.UnitX).Need<EnemyCharacterController>();
        fallen.RollLoot(); // or he would crumble at once
        var body = fallen.Object.GetInChildren<Creature>()!;
        game.Wait(0.5f);
        fallen.TakeDamage(9999, DamageType.Hit);
        game.Wait(1);
        // He was alive for half a second and may have moved, so the distance under test is set
        // again.
        fallen.Object.Position = hurt.Position + apart * Vector3.UnitX;
        QuestAlertUI.Instance!.ShowAlert("Quest_Popup/Rick/PastMe");
        game.Until(() => QuestAlertUI.Instance.IsVisible, 20);
        game.Wait(0.5f);
        Assert.Equal(fade, body.Fade);

        // The end of the talk has to bring the body back.
        QuestAlertUI.Instance.Next();
        game.Until(() => body.Fade == 0, 2);
    }

    /// <summary>What fits his own wound to the way he sits would put a leg out of joint if he stood, if only for a moment.</summary>
    [Fact]
    public void Who_is_hurt_sits_from_the_first_moment_whenever_he_comes()
    {
        using var game = new Playthrough();
        var person = Npc.Person(TypeCharacter.Moss, PlayerMainCharacterController.Instance!.Position + 3 * Vector3.UnitX);
        var animator = person.Need<Animator>();
        // The first round covers his arrival, the second his return after being switched off.
        for (int time = 0; time < 2; time++)
        {
            game.Wait(0.05f);
            Assert.Equal((nameof(Bearing.Hurt), false), (animator.StateName, animator.IsInTransition));
            person.SetActive(false);
            game.Wait(0.05f);
            person.SetActive(true);
        }
    }
}
