namespace Plumefrolic;

/// <summary>After a round of the open invitational: whom the player has overtaken. Without a season there is nobody.</summary>
public sealed class UI_OpenInvitationalRankChange : Component
{
    public void ShowUI() => CloseAndNextStep();

    public void CloseAndNextStep()
    {
        Object.Active = false;
        Object.GetAbove<UIRoundResultSingle>()!.SetUIState(UIRoundResultSingle.UIState.TITLE_CLEAR_FAIL, 0f);
    }
}
