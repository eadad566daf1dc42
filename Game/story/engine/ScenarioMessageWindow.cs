using System.Numerics;

namespace Plumefrolic;

/// <summary>Shows what is said in a scene: in the box of who stands at the left or right, or in a third one where nobody says it.</summary>
public sealed class ScenarioMessageWindow : Component
{
    const int Left = 0, Right = 1;

    /// <summary>The box for what nobody says is smaller: the sign lies beside its place in the others.</summary>
    static readonly Vector2 SignWhenTold = new(-44f, 14f);

    /// <summary>Of the speakers at the left and right.</summary>
    public ScenarioMessage[] messages;

    /// <summary>Of what nobody says.</summary>
    public ScenarioMessage default_messages;
    public SceneObject iconBrPage;

    /// <summary>Something worth knowing beside what is said.</summary>
    public SceneObject tipObject;
    public Q4Text tipText;

    /// <summary>When or where it is, above those who talk.</summary>
    public SceneObject m_Narration;
    public Q4Text transText;

    public ScenarioLog m_Log;

    /// <summary>How much the whole window covers of the picture behind it.</summary>
    public float m_Opacity = 1f;

    /// <summary>Seconds in which the narration appears.</summary>
    const float NarrationFade = 0.5f;

    float narrationSeen;

    UIGroup Whole => field ??= Object.GetOrAdd<UIGroup>();

    UIGroup Narration => field ??= m_Narration.GetOrAdd<UIGroup>();

    ScenarioPage? page;
    string characterLabel = "", tipContent = "", transitionContent = "";
    int directionIndex;

    ScenarioMessage Current => page is { Speaker: "" } ? default_messages : messages[directionIndex];

    protected override void OnCreated() => Whole.Alpha = m_Opacity;

    /// <summary>Comes with what somebody says next.</summary>
    public void TipText([TextKey] string key) => tipContent = key;

    /// <summary>Stands above whatever is said from now on, until nothing is told in its place.</summary>
    public void TransitionText([TextKey] string key) => transitionContent = key;

    /// <summary>Only the picture is seen, until the next click, wherever that goes.</summary>
    public void OnTapCloseWindow()
    {
        if (!Return()) Whole.Alpha = 0f;
    }

    public void OnTapBackLog() => m_Log.Open();

    /// <summary>Back to the talk, from its picture or from what was said before.</summary>
    /// <returns>False if the talk is seen already.</returns>
    public bool Return()
    {
        if (Whole.Alpha > 0f && !m_Log.Object.Active) return false;
        Whole.Alpha = m_Opacity;
        m_Log.Object.Active = false;
        return true;
    }

    /// <summary>Somebody begins to say something.</summary>
    public void OnTextChanged(ScenarioPage said)
    {
        page = said;
        Return(); // the player may have looked at the picture when he skipped what was said before
        m_Log.Add(said);
        tipObject.Active = m_Narration.Active = false;
        if (!StoryCast.Has(said.Speaker))
        {
            foreach (ScenarioMessage box in messages) box.SetState(ScenarioMessage.eMessageState.Hide);
            default_messages.SetState(ScenarioMessage.eMessageState.Show);
            default_messages.SetText(said.Text, said.CurrentTextLength);
            characterLabel = "";
            return;
        }
        default_messages.SetState(ScenarioMessage.eMessageState.Hide);
        directionIndex = said.Speaker[^1] switch { 'R' => Right, 'L' => Left, _ => directionIndex };
        ScenarioMessage chosen = messages[directionIndex];
        if (characterLabel == said.Speaker)
        {
            chosen.SetState(ScenarioMessage.eMessageState.Highlight);
        }
        else
        {
            messages[1 - directionIndex].DisableTalkBox();
            chosen.SetState(ScenarioMessage.eMessageState.Show);
        }
        chosen.SetName(said.Speaker);
        chosen.SetText(said.Text, said.CurrentTextLength);
        characterLabel = said.Speaker;
        if (transText.TextKey != transitionContent) narrationSeen = 0f;
        (m_Narration.Active, transText.TextKey) = (transitionContent != "", transitionContent);
        if (tipContent == "") return;
        (tipObject.Active, tipText.TextKey, tipContent) = (true, tipContent, "");
    }

    protected override void OnLateFrame()
    {
        narrationSeen += Clock.Delta;
        Narration.Alpha = MathF.Min(narrationSeen / NarrationFade, 1f);
        if (page is null) return;
        Current.GetNovelText().DisplayLength = page.CurrentTextLength;
        if (iconBrPage.Active == page.IsWaitingForTap) return;
        iconBrPage.Active = page.IsWaitingForTap;
        iconBrPage.Transform.MoveToFront(); // the box that has come last lies over all others
        iconBrPage.Rect.Shift = page.Speaker == "" ? SignWhenTold : default;
    }

    /// <summary>Nobody says anything any more.</summary>
    public void Clear()
    {
        (page, characterLabel, tipContent, transitionContent) = (null, "", "", "");
        tipObject.Active = m_Narration.Active = false;
        iconBrPage.Active = false;
        foreach (ScenarioMessage box in messages) box.SetState(ScenarioMessage.eMessageState.Hide);
        default_messages.SetState(ScenarioMessage.eMessageState.Hide);
    }
}
