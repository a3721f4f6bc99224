using System.Globalization;
using GlobalMap;
using IntermediateScene;
using Tavrel.Game.Core;

namespace Tavrel.Game.Locations;

/// <summary>What the player sees meanwhile: how the hero fares, where he is going, and a hint.</summary>
public sealed partial class LocationLoader
{
    /// <summary>Fewer than there are for any level.</summary>
    private const int HintsRemembered = 12;

    private static readonly PerRun<bool> phonePanelWasShown = new(() => false);

    /// <summary>How often the map's postcard has been seen.</summary>
    private static readonly PerRun<int> mapsSeen = new(() => 0);

    private readonly Queue<Message> saidLately = [];

    public Message[] messages = [];
    public ElementGroup? canvasGroup;

    /// <summary>Switched off while a place is played.</summary>
    public SceneObject[] screenElements = [];
    public Gauge? _loadProgressSlider;
    public Label? locationNameLocalize, hunger, water, energy, HP, messageTextComponent;

    /// <summary>A picture of the scene that comes, and the line under it.</summary>
    public Picture? postcard;
    public Label? postcardLine;

    /// <summary>The map comes before every journey, so each time another part of its picture is seen, and another line. It is given a number that goes up; 0 shows all.</summary>
    public Action<int>? ShowPart;
    private const int KnowsTheKeys = 5;

    public SceneObject? Owen, Jill, Hero, MassagePanel, PhonePanel;

    /// <summary>Whether the finished place waits behind the screen for a moment.</summary>
    public bool pauseEnable;

    private void ShowScreen()
    {
        if (canvasGroup != null)
        {
            canvasGroup.Opacity = 1;
            canvasGroup.TakesPointer = true;
        }
        foreach (var element in screenElements) element.SetActive(true);
        if (_loadProgressSlider != null) _loadProgressSlider.Value = 0;
        if (GameManager.Instance is not { } game) return;
        Write(hunger, game.hunger);
        Write(water, game.water);
        Write(energy, game.EnergyInt);
        Write(HP, game.HP);

        static void Write(Label? label, float value)
        {
            if (label != null) label.Text = ((int)value).ToString(CultureInfo.InvariantCulture);
        }
    }

    private void HideScreen()
    {
        if (canvasGroup != null)
        {
            canvasGroup.Opacity = 0;
            canvasGroup.TakesPointer = false;
        }
        foreach (var element in screenElements) element.SetActive(false);
    }

    /// <returns>Whether it is full.</returns>
    private bool MoveBar(float target)
    {
        if (_loadProgressSlider is not { } bar) return target >= 1;
        if (bar.Value < target && bar.Value < 1)
        {
            bar.Value = MathF.Min(MathF.Min(target, 1), bar.Value + _sliderSpeed * GameTime.RealDelta);
            if (GameTime.Scale < 1)
            {
                Log.Detail($"был timescale на карте: {GameTime.Scale}");
                GameTime.Scale = 1;
            }
        }

        return bar.Value >= 1;
    }

    /// <summary>Names the place on the loading screen, and lets the map know where the hero is now.</summary>
    private void SetLocationName(string target, string key)
    {
        pauseEnable = !OpenMap.IsMap(target);
        string term = "Destinations_Name/GlobalMap";
        if (pauseEnable)
        {
            var scene = GameManager.ConvertToSceneName(target);
            if (scene > 0 && GlobalSettingsLocations.Instance?.GetSettingLocation(scene)?.mapLocationConfiguration is { } configuration)
            {
                GlobalMap.GlobalMap.SetCurrentLocationInfo(configuration);
                Log.Detail($"Установленно {configuration}");
                if (configuration.nameKey != LocationNameKey.None) key = configuration.nameKey.ToString(); // the stored one may be of another run
            }

            term = "Destinations_Name/" + (GlobalMap.GlobalMap.GetCurrentLocationInfo() != null ? key : "Home");
        }
        string own = OpenMap.TermOf(target);
        if (Translations.Find(own) != null) term = own; // as an inner place and the chart
        if (locationNameLocalize != null) locationNameLocalize.Term = term;
        string shown = Translations.Find("Postcards/" + target) != null ? target : "MapScene";
        if (postcard != null) postcard.Image = "place-" + shown;
        string line = "Postcards/" + shown;
        int part = Translations.Count(line) is > 0 and var others ? mapsSeen.Value++ % (others + 1) : 0;
        if (postcardLine != null) postcardLine.Term = part == 0 ? line : $"{line}/{part}";
        ShowPart?.Invoke(part);
    }

    /// <summary>The first screen of a run tells the keys instead, as long as they are new to the player.</summary>
    private void ShowFirstHint()
    {
        if (phonePanelWasShown.Value || PhonePanel == null || GameManager.Instance is { LVL: > KnowsTheKeys })
        {
            ShowRandomHint();
            return;
        }

        phonePanelWasShown.Value = true;
        foreach (var one in new[] { Owen, Jill, Hero, MassagePanel }) one?.SetActive(false);
        PhonePanel.SetActive(true);
    }

    /// <summary>Of some journeys there is something to tell. Rick or Jill does.</summary>
    private Message? AboutTheJourney => $"Journeys/{_previousScene?.Name}/{_sceneName}" is var term && Translations.Find(term) != null ? new(term, MessageModels.Jill) : null;

    private void ShowRandomHint()
    {
        if (messages.Length == 0) return;
        int level = GameManager.Instance?.LVL ?? 0;
        var message = AboutTheJourney ?? Chance.Of(Array.FindAll(messages, hint => hint.FromLevel <= level && level <= hint.UntilLevel && !saidLately.Contains(hint)));
        saidLately.Enqueue(message);
        if (saidLately.Count > HintsRemembered) saidLately.Dequeue();
        PhonePanel?.SetActive(false);
        MassagePanel?.SetActive(true);
        if (messageTextComponent != null) messageTextComponent.Text = Translations.Format(message.term).Trim('\r', '\n', ' ');
        if (message.messageModel is not (MessageModels.Owen or MessageModels.Jill or MessageModels.Hero)) return;
        Owen?.SetActive(message.messageModel == MessageModels.Owen);
        Jill?.SetActive(message.messageModel == MessageModels.Jill);
        Hero?.SetActive(message.messageModel == MessageModels.Hero);
    }
}
