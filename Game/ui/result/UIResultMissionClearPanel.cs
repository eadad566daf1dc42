using System.Collections;

namespace Plumefrolic;

/// <summary>A star for each quest of a training round, one after the other.</summary>
public sealed class UIResultMissionClearPanel : Component
{
    public SceneObject[] missionCompleteStars;
    public float delayStarAnimation;

    /// <summary>Whether all stars have been shown.</summary>
    public bool starAnimationComplete { get; private set; }

    public void SetUI()
    {
        Object.Active = true;
        starAnimationComplete = false;
        foreach (SceneObject star in missionCompleteStars) star.Active = false;
        StartRoutine(ShowStars(Story.CurActInstance.mPlayerQuest));
    }

    IEnumerator ShowStars(IReadOnlyList<QuestData> quests)
    {
        for (int i = 0; i < missionCompleteStars.Length; i++)
        {
            yield return Wait.Seconds(delayStarAnimation);
            if (i >= quests.Count || !quests[i].mClearConfirm) continue;
            missionCompleteStars[i].Active = true;
            SoundManager.Instance?.PlayGameSE("SE_Play_result_star", 1f);
        }
        starAnimationComplete = true;
    }
}
