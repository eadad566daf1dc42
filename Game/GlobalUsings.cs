global using AssetBundles;
global using Engine;
global using Interface;
global using NetMessage;
global using Plumefrolic;
global using pv;
global using Q4;
global using vexa;
