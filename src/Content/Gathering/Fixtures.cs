namespace Tavrel.Content.Gathering;

/// <summary>Things of a place that answer the use key and give nothing to carry.</summary>
internal static class Fixtures
{
    private const float LeverAngle = 38, SecondsToPull = 0.35f;

    private static readonly Model leverFoot = new(Joinery.LeverFoot, shade: 0.5f), leverArm = new(Joinery.LeverArm, loose: true);

    /// <summary>
    /// A lever that is pulled once, and sends a quest message. The place remembers it under that. What it has done, the hero reads in the term Lever/ and the message.
    /// </summary>
    /// <param name="comesBack">On the next visit it can be pulled again. For what is shut again by then, such as a <see cref="Shutters.Bunker"/>.</param>
    public static UseInteractionObject Lever(this Site site, float x, float z, string message, float turn = 180, bool comesBack = false)
    {
        var foot = site.Put(leverFoot, x, z, turn);
        foot.Block(new(0.4f, 0.6f, 0.4f), new(0, 0.3f, 0));
        if (!comesBack) foot.Add<LocationSavingObject>(saving => saving.UniqueName = message);
        foot.Add<SendMessageOnApplyInteraction>(tell => tell.sendMessages = [message]);
        foot.Add<ShowCloudMessageOnApplyInteraction>(say => say.localize = "Lever/" + message);
        foot.Add<ResourceController>();
        var arm = new SceneObject("Arm", foot) { LocalPosition = new(0, 0.5f, 0) };
        arm.Add<Prop>(prop => prop.Model = leverArm);
        var lever = foot.Add<UseInteractionObject>(use =>
        {
            use.interactionType = InteractionType.Interacting;
            use.timeInteracting = 1;
            use.MaximumInteractionDistance = 1;
            use.ObjectVerb = "Verb/Pull";
            use.ObjectName = "Thing/Lever";
        });
        arm.Add<LeverArm>(moving => moving.Lever = lever);
        return lever;
    }

    /// <summary>The hero has a look at the thing, and thinks one of its remarks.</summary>
    /// <param name="name">Its term is Thing/ and this; those of his thoughts are Remark/, this, and a number from 1.</param>
    /// <param name="reach">Metres from the middle of something large.</param>
    public static void WithRemarks(this SceneObject thing, string verb, string name, int remarks = 1, float? reach = null)
    {
        thing.ToTry(verb, name);
        if (reach is { } metres) thing.Need<SimpleInteractionObject>().MaximumInteractionDistance = metres;
        string[] thoughts = [.. Enumerable.Range(1, remarks).Select(i => $"Remark/{name}_{i}")];
        if (remarks == 1) thing.Add<ShowCloudMessageOnApplyInteraction>(say => say.localize = thoughts[0]);
        else thing.Add<ShowBalloonMessagesOnApplyInteraction>(say => say.messages = thoughts);
    }

    /// <summary>The thing answers the use key as often as the hero likes, with the reactions beside it.</summary>
    /// <param name="name">Its term is Thing/ and this.</param>
    public static void ToTry(this SceneObject thing, string verb, string name)
    {
        thing.MarkAsLandmark("Thing/" + name, isASight: true);
        thing.Answers(verb, "Thing/" + name);
    }

    /// <summary>As <see cref="ToTry"/>, for what isn't worth a name on the map.</summary>
    public static void Answers(this SceneObject thing, string verb, string nameTerm)
    {
        thing.Add<ResourceController>();
        thing.Add<SimpleInteractionObject>(look =>
        {
            look.interactionType = InteractionType.None;
            look.singleUse = false;
            look.ObjectVerb = verb;
            look.ObjectName = nameTerm;
        });
    }

    /// <summary>
    /// Somebody out of sight answers, and the camera comes close. What is said are the terms Voice/, the name, and a number from 1.
    /// </summary>
    public static void WithVoice(this SceneObject thing, string verb, string name, int lines)
    {
        thing.ToTry(verb, name);
        thing.Add<DialogueOnApplyInteraction>(talk => talk.dialogueItems = [.. Enumerable.Range(1, lines).Select(i => $"Voice/{name}_{i}")]);
    }

    /// <summary>A vehicle that he can try, and that stays where it is.</summary>
    public static void LaidUp(this SceneObject vehicle, string name, float reach)
    {
        vehicle.Name = name;
        vehicle.Add<ResourceController>();
        vehicle.Add<CraftObject>(craft =>
        {
            craft.CanUseAfterRepair = false;
            craft.MaximumInteractionDistance = reach;
            craft.ObjectVerb = "Verb/Try";
            craft.ObjectName = "Thing/" + name;
        });
    }

    private sealed class LeverArm : Component
    {
        public UseInteractionObject Lever = null!;

        protected override void Started() => StartRoutine(GoOver());

        private IEnumerator<Wait> GoOver()
        {
            Object.LocalRotation = Euler.Of(new Vector3(-LeverAngle, 0, 0));
            yield return Wait.Frame; // by then it knows whether it was pulled on an earlier visit
            if (Lever.CanInteract)
            {
                yield return Wait.Until(() => !Lever.CanInteract);
                yield return Wait.Seconds(Lever.timeInteracting - SecondsToPull);
                SoundSource.PlayAt(Audio.Clip("lever"), Position);
            }

            for (float part = 0; part < 1; part += GameTime.Delta / SecondsToPull)
            {
                Object.LocalRotation = Euler.Of(new Vector3(LeverAngle * (2 * part * part - 1), 0, 0));
                yield return Wait.Frame;
            }
        }
    }
}
