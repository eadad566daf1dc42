using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// Shows the texts of a scene: in the box of the speaker on the left or right, or in a third one for texts without a speaker.
/// </summary>
public sealed class ScenarioMessageWindow : Component
{
    const int Left = 0, Right = 1;

    /// <summary>The offset of the page symbol in the box for texts without a speaker, which is smaller.</summary>
    static readonly Vector2 NarrationSignOffset = new(-44f, 14f);

    /// <summary>The boxes of the speakers on the left and right.</summary>
    public ScenarioMessage[] messages;

    /// <summary>The box for texts without a speaker.</summary>
    public ScenarioMessage default_messages;
    public SceneObject iconBrPage;

    /// <summary>A hint beside the text.</summary>
    public SceneObject tipObject;
    public Q4Text tipText;

    /// <summary>The time or the place, above the speakers.</summary>
    public SceneObject m_Narration;
    public Q4Text transText;

    public ScenarioLog m_Log;

    /// <summary>The opacity of the whole window.</summary>
    public float m_Opacity = 1f;

    /// <summary>Seconds in which the narration appears.</summary>
    const float NarrationFade = 0.5f;

    float narrationTime;

    UIGroup WindowGroup => field ??= Object.GetOrAdd<UIGroup>();

    UIGroup NarrationGroup => field ??= m_Narration.GetOrAdd<UIGroup>();

    ScenarioPage? page;
    string characterLabel = "", tipContent = "", transitionContent = "";
    int directionIndex;

    ScenarioMessage Current => page is { Speaker: "" } ? default_messages : messages[directionIndex];

    protected override void OnCreated() => WindowGroup.Alpha = m_Opacity;

    /// <summary>Shows a hint with the next text.</summary>
    public void TipText([TextKey] string key) => tipContent = key;

    /// <summary>Shows a narration above all following texts, until it is replaced with an empty one.</summary>
    public void TransitionText([TextKey] string key) => transitionContent = key;

    /// <summary>Shows only the picture until the next click, wherever that is.</summary>
    public void OnTapCloseWindow()
    {
        if (!ReturnToText()) WindowGroup.Alpha = 0f;
    }

    public void OnTapBackLog() => m_Log.Open();

    /// <summary>Returns to the text, from the picture or from the log.</summary>
    /// <returns>False if the text is already visible.</returns>
    public bool ReturnToText()
    {
        if (WindowGroup.Alpha > 0f && !m_Log.Object.Active) return false;
        WindowGroup.Alpha = m_Opacity;
        m_Log.Object.Active = false;
        return true;
    }

    /// <summary>Called when a new text begins.</summary>
    public void OnTextChanged(ScenarioPage newPage)
    {
        page = newPage;
        ReturnToText(); // the player may have looked at the picture while skipping the previous text
        m_Log.Add(newPage);
        tipObject.Active = m_Narration.Active = false;
        if (!StoryCast.IsCharacter(newPage.Speaker))
        {
            foreach (ScenarioMessage box in messages) box.SetState(ScenarioMessage.eMessageState.Hide);
            default_messages.SetState(ScenarioMessage.eMessageState.Show);
            default_messages.SetText(newPage.Text, newPage.CurrentTextLength);
            characterLabel = "";
            return;
        }
        default_messages.SetState(ScenarioMessage.eMessageState.Hide);
        directionIndex = newPage.Speaker[^1] switch { 'R' => Right, 'L' => Left, _ => directionIndex };
        ScenarioMessage speakerBox = messages[directionIndex];
        if (characterLabel == newPage.Speaker)
        {
            speakerBox.SetState(ScenarioMessage.eMessageState.Highlight);
        }
        else
        {
            messages[1 - directionIndex].DisableTalkBox();
            speakerBox.SetState(ScenarioMessage.eMessageState.Show);
        }
        speakerBox.SetName(newPage.Speaker);
        speakerBox.SetText(newPage.Text, newPage.CurrentTextLength);
        characterLabel = newPage.Speaker;
        if (transText.TextKey != transitionContent) narrationTime = 0f;
        (m_Narration.Active, transText.TextKey) = (transitionContent != "", transitionContent);
        if (tipContent == "") return;
        (tipObject.Active, tipText.TextKey, tipContent) = (true, tipContent, "");
    }

    protected override void OnLateFrame()
    {
        narrationTime += Clock.Delta;
        NarrationGroup.Alpha = MathF.Min(narrationTime / NarrationFade, 1f);
        if (page is null) return;
        Current.GetNovelText().DisplayLength = page.CurrentTextLength;
        if (iconBrPage.Active == page.IsWaitingForTap) return;
        iconBrPage.Active = page.IsWaitingForTap;
        iconBrPage.Transform.MoveToFront(); // the latest box covers all others
        iconBrPage.Rect.Shift = page.Speaker == "" ? NarrationSignOffset : default;
    }

    /// <summary>Removes all texts.</summary>
    public void Clear()
    {
        (page, characterLabel, tipContent, transitionContent) = (null, "", "", "");
        tipObject.Active = m_Narration.Active = false;
        iconBrPage.Active = false;
        foreach (ScenarioMessage box in messages) box.SetState(ScenarioMessage.eMessageState.Hide);
        default_messages.SetState(ScenarioMessage.eMessageState.Hide);
    }
}
