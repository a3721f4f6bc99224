namespace Tavrel.Content.Check;

/// <summary>Nobody has the mood, eyes and mouth of one of the two before him in speakers.tsv, who mostly live in the same places.</summary>
public sealed class NeighboursHaveTheirOwnFaces : Rule
{
    public override IEnumerable<Fault> Check()
    {
        Role[] all = [.. Role.All];
        return from i in Enumerable.Range(1, all.Length - 1)
            from other in all[Math.Max(0, i - 2)..i]
            where Mien(all[i]) == Mien(other)
            select Fault.In("speakers.tsv", $"{all[i].Who}", $"{all[i].Who} has the mood, eyes and mouth of {other.Who}");

        static (Mood, EyeShape, MouthShape) Mien(Role role) => (role.Outfit.Face.Mood, role.Outfit.Face.Eyes, role.Outfit.Face.Mouth);
    }
}
