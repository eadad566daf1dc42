namespace Plumefrolic.Pilot;

/// <summary>Legend items from boxes: each card must be touched, and the box can't be left before.</summary>
static class GoldenCards
{
    public static List<UI_GachaItemAniHelper> All =>
        UIWindowManager.Instance?.GetPopup<UI_GachaResult>()?.m_RewardResultRoot.Object.GetAllInChildren<UI_GachaItemAniHelper>() ?? [];

    /// <summary>Closes a box whose other cards are face up.</summary>
    public static void CloseBox(this GamePilot pilot)
    {
        pilot.TurnGoldenCards();
        UIWindowManager.Instance!.GetPopup<UI_GachaResult>()!.OnClose();
        pilot.WaitUntil("the box has gone", static () => UIWindowManager.Instance?.GetPopup<UI_GachaResult>() is null);
    }

    /// <param name="picture">The name for pictures of the cards; null for none.</param>
    public static void TurnGoldenCards(this GamePilot pilot, string? picture = null)
    {
        foreach (UI_GachaItemAniHelper card in All.FindAll(static card => card is { IsOpen: false, IsLegend: true }))
        {
            card.OnClickCard();
            pilot.WaitSeconds(1.5f); // the stars appear one by one
            if (picture is not null) pilot.TakePicture(picture);
            UIWindowManager.Instance!.GetPopup<UI_GachaResult>()!.OnClickNext();
            pilot.Step(2);
        }
    }
}
