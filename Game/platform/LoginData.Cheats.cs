namespace Plumefrolic;

/// <content>Lets testers play as a new or a returning player.</content>
public sealed partial class LoginData
{
    [CheatMenu("Cheat/UserCriterionType/New")]
    static void CheatUserCareTypeNew() => SendCriterionType(eUSER_CRITERION_TYPE.NEW);

    [CheatMenu("Cheat/UserCriterionType/Return")]
    static void CheatUserCareTypeReturn() => SendCriterionType(eUSER_CRITERION_TYPE.RETURN);

    [CheatMenu("Cheat/UserCriterionType/None")]
    static void CheatUserCareTypeNone() => SendCriterionType(eUSER_CRITERION_TYPE.NONE);

    static void SendCriterionType(eUSER_CRITERION_TYPE type) =>
        Network.Send(new sGAME_REQ_CHEAT_USER_CRITERION_TYPE { criterionType = type });
}
