using System.Numerics;
using Engine;
using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

/// <summary>The missions as a player of many months sees them.</summary>
public sealed class MissionMenuTests : ConnectedLobby
{
    [Fact]
    public void The_steps_of_a_goal_stand_beside_its_count()
    {
        LoginData.Instance.teamName = "Larks";
        MissionManager.Instance.SetChallengeMissions([.. Enumerable.Repeat(int.MaxValue, 100)], [.. Enumerable.Repeat((sbyte)-1, 100)]);
        var goals = new MenuChange(eMENU_MODE.MISSION);
        goals.Tell("TAB_TYPE", MISSION_TAB_TYPE.CHALLENGE);
        UIWindowManager.Instance!.RunMenuChange(goals);
        pilot.Until("the goals are there", static () => UIWindowManager.Instance.GetMenu<UI_Mission>() is not null);
        pilot.Seconds(1f);
        UI_MissionButton[] rows = [.. UIWindowManager.Instance.GetMenu<UI_Mission>()!.m_List.Object.GetAllBelow<UI_MissionButton>()];
        Assert.Contains(rows, static row => row.m_TextMissionAchievement.text == "400/400");
        Assert.All(rows, static row => Assert.True(EndOf(row.m_TextMissionAchievement) < BeginOf(row.m_Steps.First(static step => step.Object.Active).Rect)));
    }

    /// <summary>The picture of the menu behind a window is taken as it opens, and the waiting ball would stay in it.</summary>
    [Fact]
    public void After_a_slow_answer_a_prize_is_shown_when_the_waiting_ball_is_gone()
    {
        UIWindowManager windows = UIWindowManager.Instance!;
        windows.ShowWaitPopup();
        pilot.Until("the ball hops", static () => UIWaitBox.IsSeen);
        UI_RewardPopup prize = windows.ShowRewardPopup([new ITEM_INFO { itemType = (byte)eITEM_TYPE.CASH, itemCount = 5 }])!;
        pilot.Step(3);
        Assert.False(prize.IsEntered);
        windows.RemoveWaitPopup();
        pilot.Step(5);
        Assert.True(prize.IsEntered);
    }

    static float BeginOf(UIRect rect) => rect.Point(new Vector3(rect.Bounds.X, 0f, 0f)).X;

    static float EndOf(Text text) => text.Rect.Point(new Vector3(text.Rect.Bounds.X + text.PreferredWidth, 0f, 0f)).X;
}
