using System.Reflection;
using BenchmarkDotNet.Running;
using Plumefrolic.Benchmarks;

if (args is [ShotSurvey.Argument, var file]) ShotSurvey.Run(file);
else if (args is [AutoPlaySurvey.Argument, .. var count]) AutoPlaySurvey.Run(count is [var wanted] ? int.Parse(wanted) : AutoPlaySurvey.Rounds);
else if (args is not [ServerMemory.Argument, .. var wave]) BenchmarkSwitcher.FromAssembly(Assembly.GetExecutingAssembly()).Run(args);
else if (wave is []) await ServerMemory.Measure();
else await ServerMemory.Play(wave);
