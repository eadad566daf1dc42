using System.Numerics;
using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

/// <summary>
/// What a player chooses before a stroke must work the same in every order, and what is taken back must leave nothing behind.
/// </summary>
public sealed class ChoiceOrderTests : GolferTest
{
    /// <summary>A caddie's trick that makes golfers stronger while they use a special skill.</summary>
    const long Drumroll = 202200501;

    /// <param name="Kind">Only one of each kind can be chosen.</param>
    sealed record Choice(string Name, string Kind, Action Take, Action? TakeBack);

    static readonly SKILL[] Skills = [SKILL.DRAWSHOT, SKILL.HIGHSHOT, SKILL.LOWSHOT, SKILL.WINDBREAKER, SKILL.TROUBLEMASTER, SKILL.TORNADO];

    static readonly eSPEND_TYPE[] Things = [eSPEND_TYPE.WINDSHIELD, eSPEND_TYPE.PERFECTDRINK, eSPEND_TYPE.DROPZONEGUIDE];

    static Choice Of(SKILL skill) => new(skill.ToString(), CSkillData.Instance.GetSkill(skill)!.m_eSkillType.ToString(),
        () => Golfer.SetSkill(skill, observeshot: false), () => Golfer.CancelSkill(skill));

    static Choice Of(eSPEND_TYPE thing) =>
        new(thing.ToString(), thing.ToString(), () => Golfer.SetSpendItem(ItemManager.Instance.GetSpendItem(thing)!), null);

    static Choice Turn(float degrees) =>
        new("turn", "turn", () => Target.Instance!.RotateTarget(degrees), () => Target.Instance!.RotateTarget(-degrees));

    /// <summary>Selects and cancels a special skill, which leaves nothing but a farther aim.</summary>
    static void AimFar()
    {
        Golfer.SetSkill(SKILL.EAGLEHUNTER, observeshot: true);
        Golfer.CancelSkill(SKILL.EAGLEHUNTER);
    }

    /// <param name="toCup">The distance to the cup in metres; 0 on the tee.</param>
    [Theory]
    [InlineData(0f)]
    [InlineData(150f)]
    [InlineData(260f)]
    public void Neither_the_order_of_choices_nor_a_cancelled_one_changes_a_shot(float toCup)
    {
        InGameDataManager.Instance.ClubAbilities = [ItemManager.Instance.GetAbilityData(Drumroll)!];
        Golfer.SetAbility();
        Choice[] choices =
            [.. Skills.Select(Of), .. Things.Select(Of), Turn(5f), .. toCup == 0f ? [Of(eSPEND_TYPE.TEE)] : Array.Empty<Choice>()];
        List<string> faults = [];
        foreach (Choice first in choices)
            foreach (Choice second in choices.Where(other => other.Kind != first.Kind))
            {
                float[] both = After(second.Take, first.Take);
                Compare($"{first.Name}, {second.Name}", both, After(first.Take, second.Take));
                if (first.TakeBack is not { } takeBack) continue;
                float[] without = first.Kind == nameof(pv.SKILLTYPE.SPECIAL) ? After(second.Take, AimFar) : After(second.Take);
                Compare($"{first.Name}, {second.Name}, without {first.Name}", without, After(first.Take, second.Take, takeBack));
            }
        Assert.Empty(faults);

        void Compare(string what, float[] expected, float[] actual)
        {
            if (expected.Zip(actual).Any(static pair => MathF.Abs(pair.First - pair.Second) > 0.2f))
                faults.Add($"{what}: {string.Join(" ", actual)} instead of {string.Join(" ", expected)}");
        }

        float[] After(params Action[] steps)
        {
            if (toCup > 0f) LayBall(toCup);
            else Golfer.Reset();
            foreach (Action step in steps) step();
            return Shot();
        }
    }

    /// <summary>The club, the aim and the reach in metres, and the gauge in milliseconds.</summary>
    static float[] Shot()
    {
        CGauge gauge = CGauge.Instance;
        gauge.SetSlope();
        gauge.ResetGaugeTime();
        Vector3 aim = Target.AimPosition - Golfer.m_sBallSourcePosition;
        return
        [
            (float)Golfer.m_eClubType, aim.X, aim.Z, Golfer.GetClubDist(), CTerrain.Instance.m_fCurWindSpeed, gauge.m_fControlZoneRadius,
            gauge.GetImpactZoneHalfTime(eIMPACT_ZONE.PERFECT) * 1000f, gauge.GetImpactZoneHalfTime(eIMPACT_ZONE.NICE) * 1000f,
            gauge.GetCenterGaugeOffsetTime() * 1000f, (gauge.UpdateGaugeTime(0.1f, test: true) - gauge.GetCursorTime()) * 1000f,
        ];
    }
}
