#pragma warning disable IDE0005 // some of them are used later than others
global using Cobalt.Battles;
global using Cobalt.Catalogs;
global using Halcyon.Ads;
global using Halcyon.Ammo;
global using Halcyon.Ammo.Characters;
global using Halcyon.Ammo.Consumables;
global using Halcyon.Ammo.Weapons;
global using Halcyon.Battles;
global using Halcyon.Battles.Bots;
global using Halcyon.Catalogs;
global using Halcyon.Common;
global using Halcyon.Core;
global using Halcyon.Core.InfoAttributes;
global using Halcyon.Notifications;
global using Halcyon.Offers;
global using Halcyon.Purchases;
global using Halcyon.Quests;
global using Halcyon.Rewards;
global using Halcyon.Users;
global using Engine;
global using Logic.DataStructure;
global using Parameters.Core;
global using RoomPlayer = System.Object;     // until the rooms client stands
global using Zent;
