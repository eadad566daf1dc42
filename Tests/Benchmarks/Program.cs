using System.Reflection;
using BenchmarkDotNet.Running;
using Plumefrolic.Benchmarks;

if (args is [ShotSurvey.Argument, var file, .. var scenes]) ShotSurvey.Run(file, string.Concat(scenes));
else if (args is [AutoPlaySurvey.Argument, .. var count])
    AutoPlaySurvey.Run(count is [var wanted] ? int.Parse(wanted) : AutoPlaySurvey.Rounds);
else if (args is [TeamMatchSurvey.Argument, .. var matches])
    TeamMatchSurvey.Run(matches is [var asked] ? int.Parse(asked) : TeamMatchSurvey.Holes);
else if (args is [RoomSurvey.Argument, .. var rooms]) await RoomSurvey.Run(rooms is [var many] ? int.Parse(many) : RoomSurvey.Rooms);
else if (args is [MatchSearchSurvey.Argument])
{
    await MatchSearchSurvey.Run();
    await MatchCostSurvey.Run();
}
else if (args is [CrowdSurvey.Argument]) await CrowdSurvey.Measure();
else if (args is [CrowdSurvey.Argument, var port]) await CrowdSurvey.Gather(port);
else if (args is [FloodSurvey.Argument]) FloodSurvey.Measure();
else if (args is [FloodSurvey.Argument, var web, var victim]) await FloodSurvey.Attack(web, victim);
else if (args is [StoreSurvey.Argument]) await StoreSurvey.Run();
else if (args is [ChatSurvey.Argument]) await ChatSurvey.Run();
else if (args is [WaitSurvey.Argument, .. var last]) WaitSurvey.Run(onlyTitle: last is ["title"]);
else if (args is [PictureSurvey.Argument]) PictureSurvey.Run();
else if (args is [LobbySurvey.Argument, .. var lobby]) LobbySurvey.Run(lobby.FirstOrDefault("both"), drawn: lobby is [_, "--window"]);
else if (args is [FrameSurvey.Argument, .. var way]) FrameSurvey.Run(drawn: way is ["--window"]);
else if (args is not [ServerMemory.Argument, .. var wave]) BenchmarkSwitcher.FromAssembly(Assembly.GetExecutingAssembly()).Run(args);
else if (wave is []) await ServerMemory.Measure();
else await ServerMemory.Play(wave);
