namespace Plumefrolic;

/// <summary>The result of a game or a season between clans. Several results are shown one after the other.</summary>
public abstract class ClanWarResultPopup : UIPopupBase
{
    /// <summary>Whether a result is open, which the next one must not replace.</summary>
    public static bool IsOpen => UIWindowManager.Instance is { } windows
        && (windows.GetPopup<UI_ClanWarResult>() is not null || windows.GetPopup<UI_ClanWarSeasonResultPopup>() is not null);

    /// <summary>Requests the next result. A player who was led to another menu gets it when the clan menu opens again.</summary>
    public override void OnClose(bool isForceClose, bool isAnimationSkip)
    {
        base.OnClose(isForceClose, isAnimationSkip);
        if (!isAnimationSkip) Q4.ClanWarManager.SendClanWarMainUIPacket(War.RequestResult);
    }
}
