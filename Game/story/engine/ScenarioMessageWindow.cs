namespace Plumefrolic;

/// <summary>Shows what is said in a scene: in the box of who stands at the left or right, or in a third one where nobody says it.</summary>
public sealed class ScenarioMessageWindow : Component
{
    const int Left = 0, Right = 1;

    /// <summary>Of the speakers at the left and right.</summary>
    public ScenarioMessage[] messages;

    /// <summary>Of what nobody says.</summary>
    public ScenarioMessage default_messages;
    [Optional] public SceneObject? iconBrPage;

    ScenarioPage? page;
    string characterLabel = "";
    int directionIndex;

    ScenarioMessage Current => page is { Speaker: "" } ? default_messages : messages[directionIndex];

    /// <summary>Somebody begins to say something.</summary>
    public void OnTextChanged(ScenarioPage said)
    {
        page = said;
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
    }

    protected override void OnLateFrame()
    {
        if (page is null) return;
        Current.GetNovelText().DisplayLength = page.CurrentTextLength;
        iconBrPage?.Active = page.IsWaitingForTap;
    }

    /// <summary>Nobody says anything any more.</summary>
    public void Clear()
    {
        (page, characterLabel) = (null, "");
        iconBrPage?.Active = false;
        foreach (ScenarioMessage box in messages) box.SetState(ScenarioMessage.eMessageState.Hide);
        default_messages.SetState(ScenarioMessage.eMessageState.Hide);
    }
}
