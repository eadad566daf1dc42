global using Engine;
global using NetMessage;
global using Plumefrolic;
global using pv;
global using Q4;
