/*
 * Checks that speakers and the hero have the pictures, sounds and moving parts their portraits
 * need. A line's tags and its shape are turned into a speaker and an expression by
 * SpokenLine.Read, and these two choose the template whose picture is shown. Tests of eyelids and
 * mouth open a real alert and sample the model over time. The game and the alerts come from the
 * base class.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Tests.Quests;

public sealed class PortraitTests : InAConversation
{
    [Fact]
    public void Everybody_has_a_name_a_face_and_a_voice()
    {
        // The loop runs over the enum itself, so a newly added character fails here until it has a
        // name, a picture and a template with a sound clip. The message names whoever is lacking.
        foreach (var who in Enum.GetValues<TypeCharacter>().Except([TypeCharacter.None, TypeCharacter.UNKnown]))
        {
            Assert.True(Translations.Find($"NPCs/{who}NameColor") != null, $"{who}");
            Assert.True(InterfaceAssets.Pictures.Has(Speakers.PictureOf(who)), $"{who}");
            Assert.NotNull(Catalogue.Template(DialogueModelsNPC.Folder + who)!.Need<SoundSource>().Clip);
        }
    }

    [Theory]
    [InlineData("<Rick><Glad>Three doors.", Expression.Glad)]
    [InlineData("<Rick>Three doors?", Expression.Asking)]
    [InlineData("<Rick><Worried>Three doors?", Expression.Worried)]
    [InlineData("<Rick>Three doors.", Expression.Own)]
    [InlineData("<Rick>Three doors, and all of them open. I counted.", Expression.Dry)]
    [InlineData("<Rick>Three doors. All of them stood open when we came in.", Expression.Own)]
    public void Who_speaks_looks_as_his_line_says(string text, Expression face)
    {
        var line = SpokenLine.Read(text);
        Assert.Equal(face, line.Face);
        string shown = Catalogue.Template(DialogueModelsNPC.KeyOf($"{line.Speaker}", line.Face))!.Need<Picture>().Image!;
        Assert.True(InterfaceAssets.Pictures.Has(shown), shown);
        // The speaker's plain picture belongs to Own alone; with another expression, getting it
        // would mean that the right face had not been found.
        Assert.Equal(face == Expression.Own, shown == Speakers.PictureOf(line.Speaker));
    }

    [Fact]
    public void Whoever_is_drowsy_keeps_his_eyes_shut()
    {
        Alerts.ShowAlert("", [new BodyContent("<Rick><Drowsy>There is much to say about the ferry, and about the post, which has not come with it since the spring.")]);
        game.Until(() => Alerts.view.IsOpen, 3);
        var lids = DialogueModelsNPC.Instance!.modelNPC!.Child("Eyelids")!;
        // Twenty looks 0.3 seconds apart cover six seconds, in which an ordinary blink would show
        // the eyes open.
        for (int i = 0; i < 20; i++)
        {
            Assert.True(lids.IsActiveSelf);
            game.Wait(0.3f);
        }
    }

    [Fact]
    public void Who_speaks_moves_his_mouth_until_his_words_are_read()
    {
        var line = SpokenLine.Read("<Rick>There is much to say about the ferry, and about the post, which has not come with it since the spring.");
        Alerts.ShowAlert("", [new BodyContent($"<Rick>{line.Text}")]);
        game.Until(() => Alerts.view.IsOpen, 3);
        var mouth = DialogueModelsNPC.Instance!.modelNPC!.Child("Mouth")!;
        // Halfway through the reading time the mouth must still be seen both open and shut, each
        // within a second.
        game.Wait(line.SecondsOfReading / 2);
        game.Until(() => mouth.IsActiveSelf, 1);
        game.Until(() => !mouth.IsActiveSelf, 1);
        // With this second half at least the whole reading time has passed. The twenty looks below
        // then cover another second in which the mouth has to stay shut.
        game.Wait(line.SecondsOfReading / 2);
        for (int i = 0; i < 20; i++)
        {
            Assert.False(mouth.IsActiveSelf);
            game.Wait(0.05f);
        }
    }

    [Fact]
    public void The_heros_portrait_wears_what_he_wears()
    {
        // The portrait is named by a string that changes with the clothes, so it has to be noted
        // before the hat is put on.
        string before = HeroPortrait.Now;
        Playthrough.Wear(Clothes_Cowboyhat);
        Assert.NotEqual(before, HeroPortrait.Now);
        Assert.True(InterfaceAssets.Pictures.Has(HeroPortrait.Now));
        Assert.Equal(Worn(before) + 1, Worn(HeroPortrait.Now));
    }

    [Fact]
    public void A_mask_is_left_out_of_the_heros_portrait()
    {
        int bare = Worn(HeroPortrait.Now);
        Playthrough.Wear(Clothes_RadiationHood);
        // The hood is worn, yet the number of pieces in the portrait stays as it was before.
        Assert.Equal(bare, Worn(HeroPortrait.Now));
    }

    /// <summary>
    /// Reads the outfit back out of the portrait's name and counts its pieces.
    /// </summary>
    private static int Worn(string portrait) => HeroPortrait.Outfit(portrait)!.Wear.Length;
}
