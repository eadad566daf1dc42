namespace Plumefrolic;

/// <summary>Every popup that players open as they open menus: one line each. Buttons for those that don't stand here yet stay away.</summary>
static class PopupDoors
{
    public static readonly OrderedDictionary<ePOPUP_TYPE, PopupDoor> All = new()
    {
        [ePOPUP_TYPE.GAME_OPTION] = new("sliders", "OPTION_TITLE", static windows => windows.ShowPopupOption()),
    };
}
