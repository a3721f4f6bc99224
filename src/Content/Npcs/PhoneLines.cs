namespace Tavrel.Content.Npcs;

/// <summary>Two phone boxes on one line. Whoever rings from the first has those beside the second answer it, with their backs to him.</summary>
internal static class PhoneLines
{
    private const int Answer = 5;
    private const float Heard = 14, SecondsOnTheLine = 60, Attention = 0.3f, BesideIt = 2.3f, Apart = 42;

    private static readonly string[] employees = [.. Enum.GetNames<Trade>(), nameof(Breed.Guard), nameof(Breed.Runner), nameof(Breed.Bruiser)];

    /// <param name="name">Whom it rings: its term is Thing/ and this.</param>
    /// <param name="there">The box that rings. Its front is kept free for those who answer.</param>
    public static void PhoneLine(this Site site, string name, (float X, float Z, float Turn) here, (float X, float Z, float Turn) there)
    {
        var ringing = site.Put(Stock.PhoneBox, there.X, there.Z, there.Turn);
        for (int i = 0; i < Answer; i++)
        {
            var place = new SceneObject("Beside the phone", ringing)
                { LocalPosition = Vector3.Transform(new(0, 0, BesideIt), Euler.Of((i - Answer / 2) * Apart)) };
            place.Add<Lure>(lure => (lure.Calls, lure.Reach, lure.Seconds, lure.Attention) = (employees, Heard, SecondsOnTheLine, Attention));
        }
        var box = site.Put(Stock.PhoneBox, here.X, here.Z, here.Turn);
        box.Answers("Verb/Telephone", "Thing/" + name);
        box.IsUsedFromTheFront();
        box.Add<Call>().Ringing = ringing;
    }

    private sealed class Call : EventOnApplyInteraction
    {
        public SceneObject Ringing = null!;

        public override void OnApply()
        {
            SoundSource.PlayAt(Audio.Clip("reel-bell"), Position);
            SoundSource.PlayAt(Audio.Clip("handbell"), Ringing.Position);
            var ends = Ringing.GetAllInChildren<Lure>();
            foreach (var end in ends) end.SetOff();
            Status.Instance?.AddRemark(ends.Exists(static end => end.HasCalled) ? "PhoneLine/Answered" : "PhoneLine/NoReply");
        }
    }
}
