namespace Plumefrolic;

/// <summary>Shows a caddie who has joined the team.</summary>
public sealed class UI_GetCaddieResult : UIPopupBase
{
    public UI_RewardItem m_RewardResultCard;

    ITEM_INFO caddie = new();

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        caddie = new ITEM_INFO
        {
            itemType = (byte)eITEM_TYPE.CADDIE, itemId = (int)metadata.Get("caddieType", eCADDIE_TYPE.MAX), itemCount = 1,
        };
        m_RewardResultCard.SetReward(caddie);
        SoundManager.Instance?.PlayGameSE("SE_shop_chacha_result02", 1f);
    }

    public override void OnExit()
    {
        base.OnExit();
        Quests.StartCaddieGuide([caddie]);
    }
}
