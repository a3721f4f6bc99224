using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

internal sealed partial class FortTidy
{
    /// <summary>Who does nobody any harm wears neither cap nor coat nor rifle: from above he is white or red, where the watch is blue.</summary>
    private static class OffDuty
    {
        /// <summary>The T-shirt that hangs on the line behind the barracks, and shorts.</summary>
        /// <param name="isAway">In the colours of the team that plays away.</param>
        public static Outfit Shirt(Outfit guard, bool isAway = false) =>
            Bareheaded(guard) with { Shirt = isAway ? Red : Paper, Trousers = isAway ? Paper : Red, Sleeves = 1, Legs = 1, Wear = [], Tool = HandProps.Mug };

        public static void Dress(SceneObject person, Outfit clothes)
        {
            var body = person.Need<Creature>();
            body.Model = People.Model(clothes, seed: (int)person.Part().Who);
            body.Tool = clothes.Tool;
        }

        private static Outfit Bareheaded(Outfit guard) => guard with { Face = guard.Face with { IsUnderHat = false } };
    }
}
