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

    ScenarioPage? page;
    string characterLabel = "", tipContent = "";
    int directionIndex;

    ScenarioMessage Current => page is { Speaker: "" } ? default_messages : messages[directionIndex];

    /// <summary>Comes with what somebody says next.</summary>
    public void TipText([TextKey] string key) => tipContent = key;

    /// <summary>Somebody begins to say something.</summary>
    public void OnTextChanged(ScenarioPage said)
    {
        page = said;
        tipObject.Active = false;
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
        if (tipContent == "") return;
        (tipObject.Active, tipText.TextKey, tipContent) = (true, tipContent, "");
    }

    protected override void OnLateFrame()
    {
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
        (page, characterLabel, tipContent) = (null, "", "");
        tipObject.Active = false;
        iconBrPage.Active = false;
        foreach (ScenarioMessage box in messages) box.SetState(ScenarioMessage.eMessageState.Hide);
        default_messages.SetState(ScenarioMessage.eMessageState.Hide);
    }
}
