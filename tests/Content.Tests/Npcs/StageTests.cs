namespace Tavrel.Content.Tests.Npcs;

public class StageTests
{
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
        fallen.Object.Position = hurt.Position + apart * Vector3.UnitX;
        QuestAlertUI.Instance!.ShowAlert("Quest_Popup/Rick/PastMe");
        game.Until(() => QuestAlertUI.Instance.IsVisible, 20);
        game.Wait(0.5f);
        Assert.Equal(fade, body.Fade);

        QuestAlertUI.Instance.Next();
        game.Until(() => body.Fade == 0, 2);
    }
}
