namespace Plumefrolic;

/// <summary>A mode with higher rewards, in the colours of the mode and the reward. Removed when its time is over.</summary>
public sealed class UI_HotTimeInfoCell : Component
{
    public Q4Text mGameModeText;
    public Q4Text mCategoryNameNRewardTypeText;
    public Q4Text mRemainTimeText;
    public Image mRewardImage;
    public Leaf mRewardBGImage;
    public Leaf mGameModeBGImage;

    static readonly Color SoloColor = Color.Parse("2B8496"), VersusColor = Color.Parse("DF4526");

    HotTimeInfo? hotTime;
    int displayedSeconds = -1;

    public void SetData(HotTimeInfo info)
    {
        hotTime = info;
        mGameModeText.TextKey = GetMenuName(info.GameMode);
        mCategoryNameNRewardTypeText.text = CTextData.GetTextFormat($"HOT_TIME_{info.RewardType}", info.MultiplyValue);
        mGameModeBGImage.Face = info.GameMode is eTOTAL_GAME_MODE.MATCH or eTOTAL_GAME_MODE.SWITCH_MATCH ? VersusColor : SoloColor;
        (string icon, string backgroundColor) = info.RewardType switch
        {
            eBOOSTER_REWARD_TYPE.GOLD => ("coin", "FFE08A"),
            eBOOSTER_REWARD_TYPE.GEAR_PIECE => ("hammer", "9CD3FA"),
            eBOOSTER_REWARD_TYPE.CADDIE_FOOD => ("food-basket", "FFC2B3"),
            eBOOSTER_REWARD_TYPE.COIN => ("match-coin", "CDB9F5"),
            _ => ("feather", "A6EBD9"),
        };
        UIUtil.ChangeSprite("Icons/", icon, mRewardImage);
        mRewardBGImage.Face = Color.Parse(backgroundColor);
    }

    /// <summary>The name of the mode's menu.</summary>
    [return: TextKey]
    static string GetMenuName(eTOTAL_GAME_MODE mode) => mode switch
    {
        eTOTAL_GAME_MODE.TOUR => "MENU_TOUR",
        eTOTAL_GAME_MODE.TRAINING => "LOBBY_COURSES",
        eTOTAL_GAME_MODE.MINIGAME => "LOBBY_NEAR_PIN",
        eTOTAL_GAME_MODE.OPENINVITATIONAL => "LOBBY_INVITATIONAL",
        eTOTAL_GAME_MODE.LEAGUE => "MENU_LEAGUE",
        eTOTAL_GAME_MODE.MATCH => "LOBBY_MATCH",
        eTOTAL_GAME_MODE.SWITCH_MATCH => "LOBBY_SWITCH_MATCH",
        eTOTAL_GAME_MODE.FRIENDLY_MATCH => "LOBBY_FRIENDLY",
        eTOTAL_GAME_MODE.TEAM_RANKING => "MENU_TEAM_MATCH",
        eTOTAL_GAME_MODE.EVENT => "MENU_FAIR",
        eTOTAL_GAME_MODE.TRI => "PLACE_DOME",
        _ => "MODE_STORY",
    };

    protected override void OnFrame()
    {
        if (hotTime is not { IsOn: true })
        {
            Object.Active = false;
            return;
        }
        TimeSpan remainingTime = hotTime.TimeLeft;
        if ((int)remainingTime.TotalSeconds == displayedSeconds) return;
        displayedSeconds = (int)remainingTime.TotalSeconds;
        mRemainTimeText.text = TimeManager.GetRemainTimeString(remainingTime, eTIME_FORMAT.MODE_COMMON);
    }
}
