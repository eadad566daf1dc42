namespace Plumefrolic;

/// <summary>Something between clans is over. More may wait to be told, one after the other.</summary>
public abstract class ClanWarResultPopup : UIPopupBase
{
    /// <summary>The next result would take the place of the one that the player still reads.</summary>
    public static bool IsOpen => UIWindowManager.Instance is { } windows
        && (windows.GetPopup<UI_ClanWarResult>() is not null || windows.GetPopup<UI_ClanWarSeasonResultPopup>() is not null);

    /// <summary>Whoever is led away while he reads hears of the next one when he comes back.</summary>
    public override void OnClose(bool isForceClose, bool isAnimationSkip)
    {
        base.OnClose(isForceClose, isAnimationSkip);
        if (!isAnimationSkip) Q4.ClanWarManager.SendClanWarMainUIPacket(War.AskForResult);
    }
}
