using System.Collections;

namespace Plumefrolic;

/// <summary>Announces an extraordinary shot.</summary>
public sealed class UI_TeamMatchInGame_Feed : Component
{
    public Q4Text m_UserName;
    public Q4Text m_FeedText;
    public Image m_CharImage;

    /// <summary>The duration doesn't depend on the speed of the match.</summary>
    public IEnumerator SetInit(TeamMatchShotInfo shot, TeamMatchUserInfo userInfo, eCHAR_TYPE charType)
    {
        Object.Active = true;
        UIUtil.ShowGolferIcon(charType, m_CharImage);
        m_UserName.text = userInfo.userName;
        m_FeedText.TextKey = shot.IsHoleInOne ? "SUCCESS_HOLE_IN_ONE" : "SUCCESS_CHIP_IN";
        ClipPlayer motion = Object.Get<ClipPlayer>()!;
        motion.Play(motion.States[0]);
        while (motion.Playing) yield return null;
        Object.Active = false;
    }
}
